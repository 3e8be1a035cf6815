namespace Game.Battle;

/// <summary>What a skill says of the fields that it leaves behind its owner.</summary>
public interface IFieldMaker
{
    /// <summary>The buff that everybody gets who stands in a field; 0 for none.</summary>
    [IdOf("Buff_alone")] int debuffs { get; }

    /// <summary>The skill whose level counts; 0 for its own.</summary>
    int SkillLevelBySkillID { get; }

    int mSkillLevel { get; }

    /// <summary>Seconds that a field stays.</summary>
    float time { get; }

    /// <summary>The path of the effect that lies on each field; null for none.</summary>
    string? SkillEffectPath { get; }
}

/// <summary>A field that gives all who stand in it a buff, again and again.</summary>
public abstract class SkillAloneGoodCtrlBase : PauseObject, IContacts
{
    private readonly List<EntityBase> inside = [];
    private float endsAt;
    [IdOf("Buff_alone")] private int debuffs;
    private int skillLevel;
    private SceneObject? shownEffect;
    private bool isInit;

    /// <summary>Raised when its time is over.</summary>
    public event Action<SkillAloneGoodCtrlBase>? OnGoodDeInit;

    protected EntityBase m_Entity { get; private set; } = null!;

    public void Init(EntityBase entity, IFieldMaker maker)
    {
        m_Entity = entity;
        debuffs = maker.debuffs;
        endsAt = BattleTime.Now + maker.time;
        isInit = true;
        skillLevel = maker.mSkillLevel;
        if (maker.SkillLevelBySkillID > 0)
            skillLevel = entity.GetSkillLevel(maker.SkillLevelBySkillID, maker.mSkillLevel);
        inside.Clear();
        OnInit();
        if (maker.SkillEffectPath is not { } path)
            return;
        shownEffect = GameLogic.Release.Effect.Take(path, Transform, active: true);
        GameTools.SetParentNormal(shownEffect, Transform);
    }

    public void DeInit()
    {
        if (!isInit)
            return;
        isInit = false;
        GameLogic.Release.Bullet.RemoveWidget(this);
        GameLogic.EffectCache(shownEffect);
        shownEffect = null;
        GameLogic.EffectCache(SceneObject);
    }

    public override void UpdateProcess(float interpolation)
    {
        if (!isInit)
            return;
        if (BattleTime.Now > endsAt)
        {
            DeInit();
            OnGoodDeInit?.Invoke(this);
            return;
        }

        if (debuffs > 0)
            for (var i = 0; i < inside.Count; i++)
                GameLogic.SendBuff(inside[i], m_Entity, debuffs, skillLevel);
    }

    public override void OnForceDeInit() => DeInit();

    public void OnContactEnter(Collider ownBody, Collider other)
    {
        if (Find(other) is { } entity && !GameLogic.IsSameTeam(entity, m_Entity) && CanHitEntity(entity))
            inside.Add(entity);
    }

    public void OnContactExit(Collider ownBody, Collider other)
    {
        if (Find(other) is { } entity)
            inside.Remove(entity);
    }

    protected virtual void OnInit() => GameLogic.Release.Bullet.AddWidget(this);

    protected virtual bool CanHitEntity(EntityBase target) => true;

    private static EntityBase? Find(Collider other) =>
        other.SceneObject.Layer == LayerManager.Player ? GameLogic.Release.Entity.GetEntityByChild(other.SceneObject) : null;
}
