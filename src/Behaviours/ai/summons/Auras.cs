namespace Game.Battle;

/// <summary>Wanders through the room with a circle around it. Enemies have a buff as long as they stay in the circle.</summary>
/// <param name="size">The size of the circle; 1 reaches three units to each side.</param>
public abstract class AuraSummon([IdOf("Buff_alone")] int buff, float size)
    : Script(s => [s.Move(m => new AIMovePatrol(m, areaCount: 9, minMoveDistance: 5, maxSeconds: 0))])
{
    private const int CircleEffect = 3500132;
    private const float RenewPauseSeconds = 1;

    private readonly OwnEffect aura = new();
    private ColliderCheckEntity? entityChecker;

    private static EntityManager Fighters => GameLogic.Release.Entity;

    protected override void OnInitOnce()
    {
        Fighters.AddIgnoreCollisionToOther(m_Entity);
        m_Entity.PlayEffect(CircleEffect, onLoaded: Begin);
        Sequences.Get().Wait(RenewPauseSeconds).Call(Renew).Loop();
    }

    protected override void OnAIDeInit()
    {
        Fighters.RemoveIgnoreCollisionToOther(m_Entity);
        if (entityChecker is { } checker)
        {
            Fighters.RemoveChildToEntityBase(checker.SceneObject);
            foreach (var entity in checker.GetInTriggerEntityList())
                RemoveBuff(entity);
            checker.CleanUp();
        }

        entityChecker = null;
        aura.End();
    }

    /// <summary>Called for each fighter who comes into the circle or whose own circle touches it, and again each second.</summary>
    protected virtual void Enter(EntityBase entity)
    {
        if (entity == GameLogic.Self || entity.IsBaby || entity.Type == EntityType.PartBody || entity.GetIsDead())
            return;
        entity.EnterBuffArea(this, buff);
        GameLogic.SendBuff(entity, m_Entity, buff);
    }

    private void Begin(SceneObject? shownAura)
    {
        aura.Shown = shownAura;
        if (shownAura?.GetComponentInChildren<ColliderCheckEntity>(alsoInactive: true) is not { } checker)
            return;
        entityChecker = checker;
        Fighters.AddChildToEntityBase(checker.SceneObject, m_Entity);
        checker.Init(m_Entity);
        checker.SetSize(size);
        checker.SetOnTriggerEnterDelegate((Action<EntityBase>)Enter);
        checker.SetOnTriggerExitDelegate((Action<EntityBase>)RemoveBuff);
    }

    /// <summary>Begins the buff's time anew for those who stay, before it is over.</summary>
    private void Renew()
    {
        if (entityChecker?.GetInTriggerEntityList() is not { } inside)
            return;
        for (var i = inside.Count - 1; i >= 0; i--)
            if (inside[i].Exists())
                Enter(inside[i]);
    }

    private void RemoveBuff(EntityBase entity)
    {
        if (entity.Exists() && entity != GameLogic.Self)
            entity.LeaveBuffArea(this, buff);
    }
}

/// <summary>The hero hits harder while it lives.</summary>
public sealed class AI1825() : AuraSummon(buff: 9035, size: 1)
{
    private const int BitterPillSkillID = 1021022;
    private const int MaxShownCount = 5;
    private const string CountNote = "AI1825_Count";
    private const string BitterPillSkill = "SkillAlone1021022";

    private int extraAttackPercent;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        extraAttackPercent = GameLogic.GetEntityDataArgs<int>(BitterPillSkill, "addAttackPecent");
        if (extraAttackPercent > 0)
            Strengthen(1);
    }

    protected override void OnAIDeInit()
    {
        base.OnAIDeInit();
        if (extraAttackPercent > 0)
            Strengthen(-1);
        extraAttackPercent = 0;
    }

    private void Strengthen(int sign)
    {
        GameLogic.ModifyAttributes(GameLogic.Self, $"Attack% + {extraAttackPercent}", undo: sign < 0, force: sign < 0);
        GameLogic.SetEntityDataArgs(CountNote, "count", sign, replace: false);
        var count = GameLogic.GetEntityDataArgs<int>(CountNote, "count");
        if (count == 0)
            GameLogic.Self?.HideSkillIcon(BitterPillSkillID);
        else
            GameLogic.Self?.ShowSkillCount(BitterPillSkillID, count, MaxShownCount);
    }
}

/// <summary>When two of them meet, they become a single larger one.</summary>
public sealed class AI1829() : AuraSummon(buff: 9029, size: 0.7f)
{
    private const int JellyStackSkill = 9000525;

    protected override void Enter(EntityBase entity)
    {
        if (entity.GetCurCharID() == m_Entity.GetCurCharID())
            GameLogic.Self?.OnSkillEventAction?.Invoke([JellyStackSkill, m_Entity, entity]);
        else
            base.Enter(entity);
    }
}

/// <summary>Leaves a trail that hurts, and makes a pet of the hero larger and stronger. Only one at a time helps the pet.</summary>
public sealed class AI1830() : AuraSummon(buff: 9030, size: 1.5f)
{
    private const int Pet = 1040145;
    private const string JellyBellySkill = "SkillAlone9004063", SugarRushSkill = "SkillAlone9004065";

    private readonly List<Action> undoActions = [];
    private SummonTrail? trail;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        trail = new(m_Entity, effect: 3500144, buff: 9033);
        if (GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return;
        GiveToPet(JellyBellySkill, "sizePecent", "addBodySize", size =>
        {
            var scaleBefore = pet.m_Body?.GetBodyScale() ?? 1;
            pet.m_Body?.SetBodyScale(size);
            return () => pet.m_Body?.SetBodyScale(scaleBefore);
        });
        GiveToPet(JellyBellySkill, "attackPecent", "addAttack", attack => ChangeAttributes(pet, $"Attack% + {attack}"));
        GiveToPet(SugarRushSkill, "critPecent", "addCrit", critRate => ChangeAttributes(pet, $"CritRate% + {critRate}"));
    }

    protected override void OnAIDeInit()
    {
        base.OnAIDeInit();
        trail?.End();
        undoActions.ForEach(static undo => undo());
        undoActions.Clear();
    }

    /// <summary>Gives the pet what a skill of the hero says, unless another one gives it already.</summary>
    /// <param name="flag">The key under which the skill notes that somebody gives it.</param>
    /// <param name="apply">Gives the value, and returns what takes it back.</param>
    private void GiveToPet(string skill, string key, string flag, Func<float, Action> apply)
    {
        var value = GameLogic.GetEntityDataArgs<float>(skill, key);
        if (value <= 0 || GameLogic.GetEntityDataArgs<int>(skill, flag) == 1)
            return;
        GameLogic.SetEntityDataArgs(skill, flag, 1, replace: true);
        undoActions.Add(apply(value));
        undoActions.Add(() => GameLogic.SetEntityDataArgs(skill, flag, 0, replace: true));
    }

    private static Action ChangeAttributes(EntityBase pet, string attribute)
    {
        GameLogic.ModifyAttributes(pet, attribute, undo: false, force: false);
        return () => GameLogic.ModifyAttributes(pet, attribute, undo: true, force: true);
    }
}
