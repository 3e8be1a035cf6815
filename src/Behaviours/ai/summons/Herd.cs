/*
 * Two kinds of summoned fighters strengthen each other, and find one another by searching the
 * bodies in play instead of holding references. The cow, while its skill is active, looks for a
 * living bull on each update and switches its rage through StartRage and EndRage; RemoveAll takes
 * back the rage and the recorded attributes when it dies or is removed. The bull counts living
 * cows on each update and shifts its attack by the difference. Its charge is a queue of steps
 * built by StartAttack: BeginCharge opens the span in which Trample hurts enemies, and OnStopped
 * closes it and sets the time of the next attack.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>The cow. It rages as long as a bull lives, if the hero has learned that.</summary>
public sealed class AI1812 : WordedScript
{
    private const int Bull = 1813, Pet = 1040142;
    private const int RageBuff = 8004, RageEffect = 1010532;
    private const float RageScale = 1.2f, GrowSeconds = 1;
    private const string WholeHerdSkill = "SkillAlone9000517";
    private const string PrizeCattleSkill = "SkillAlone9004041";
    private const string StampedeSkill = "SkillAlone9004044";

    private readonly OwnEffect shownRage = new();
    /// <summary>
    /// Keeps the exact text given to each fighter, because RemoveAll has to pass the same text
    /// again to undo it.
    /// </summary>
    private readonly List<(EntityBase Fighter, string Attribute)> givenAttributes = [];
    /// <summary>
    /// isCounted tells whether this cow's 1 is in the shared liveNum now, so that it is added and
    /// taken off once.
    /// </summary>
    private bool isRaging, isCounted;

    private static bool SkillIsActive => GameLogic.GetEntityDataArgs<bool>(WholeHerdSkill, "IsSkillActive");

    protected override void OnInitOnce()
    {
        GameLogic.ModifyAttributes(m_Entity, "BulletMax + 100", undo: false, force: false);
        GiveAttribute(m_Entity, "Attack%", GameLogic.GetEntityDataArgs<float>(PrizeCattleSkill, "morehitpecent"));
        // Reaches the pets that exist at this moment; one that joins later gets nothing from this
        // cow.
        foreach (var pet in GameLogic.Release.Entity.GetBabys())
            if (pet.GetBabyID() == Pet)
                GiveAttribute(pet, "AttackSpeed%", GameLogic.GetEntityDataArgs<float>(StampedeSkill, "morehitpecent"));
        SetCounted(true);
    }

    protected override void OnInit()
    {
        bReRandom = true;
        Add(Say.Roam(300, 500));
        // With the skill it already attacks from 10 away, with weapon 6255; without it the cow has
        // to come within 2 and pauses after the blow.
        if (SkillIsActive)
            Add(Say.Approach(10), Say.Attack(Say.Weapon(0, 6255)));
        else
            Add(Say.Approach(2), Say.Attack(), Say.Wait(500));
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!SkillIsActive)
            return;
        // This is decided anew on each update, which works because both methods return at once
        // when the rage is already as it should be.
        if (GetIsAlive() && IsBullThere())
            StartRage();
        else
            EndRage();
    }

    /// <summary>
    /// Death and removal may both happen to one cow. The second RemoveAll finds no rage, an empty
    /// list and isCounted false, so it changes nothing.
    /// </summary>
    protected override void OnDeadBefore() => RemoveAll();

    protected override void OnAIDeInit() => RemoveAll();

    private static bool IsBullThere()
    {
        foreach (var body in GameLogic.Release.Entity.GetPartBodys())
            if (body.IsAlive() && body.GetCurCharID() == Bull)
                return true;
        return false;
    }

    private void StartRage()
    {
        if (isRaging)
            return;
        m_Entity.PlayEffect(RageEffect, useMap: false, playSound: false, onLoaded: loaded => shownRage.Shown = loaded);
        GameLogic.SendBuff(m_Entity, m_Entity, RageBuff);
        SetRaging(true);
    }

    private void EndRage()
    {
        if (!isRaging)
            return;
        shownRage.End();
        GameLogic.SendRemoveBuff(m_Entity, m_Entity, RageBuff);
        SetRaging(false);
    }

    /// <summary>
    /// Does what start and end have in common: material, size and a new choice of actions. EndRage
    /// also comes here from RemoveAll, when the cow may be dead, so actions are chosen again only
    /// while it lives.
    /// </summary>
    private void SetRaging(bool startsRaging)
    {
        isRaging = startsRaging;
        m_Entity.m_Body?.SetMaterial(startsRaging, "KuangBao");
        m_Entity.m_Body?.FadeScale(startsRaging ? RageScale : 1, GrowSeconds);
        if (GetIsAlive())
            ReRandomAI();
    }

    private void GiveAttribute(EntityBase fighter, string attribute, float value)
    {
        // A bonus of zero is neither given nor recorded. A value of 20 for "Attack%" becomes
        // "Attack% + 20", and that text is stored, so the undo matches even if the skill's value
        // changes later.
        if (value == 0)
            return;
        var attributeText = $"{attribute} + {value}";
        givenAttributes.Add((fighter, attributeText));
        GameLogic.ModifyAttributes(fighter, attributeText, undo: false, force: false);
    }

    private void RemoveAll()
    {
        EndRage();
        foreach (var (fighter, attributeText) in givenAttributes)
            GameLogic.ModifyAttributes(fighter, attributeText, undo: true, force: true);
        givenAttributes.Clear();
        SetCounted(false);
    }

    private void SetCounted(bool isAlive)
    {
        // Adds 1 or -1 to the number (replace is false) and only on a change: start gives +1,
        // death gives -1, and a removal after that gives nothing.
        if (isAlive != isCounted)
            GameLogic.SetEntityDataArgs(nameof(AI1812), "liveNum", isAlive ? 1 : -1, replace: false);
        isCounted = isAlive;
    }
}

/// <summary>The bull. It charges at one enemy after the other until it hits a wall, and each cow makes it stronger.</summary>
public sealed class AI1813 : WordedScript
{
    private const int ComeEffect = 1010529, ReadyEffect = 1010530, WallEffect = 3500125;
    private const int SprintWeapon = 6256;
    private const float ChargePauseSeconds = 0.2f, MaxChargeDistance = 50;
    private const string CowherdsSmockSkill = "SkillAlone9003010";

    /// <summary>
    /// The character ids that count as cows for the bonus; the cow above is the first of them.
    /// </summary>
    private static readonly int[] cows = [1812, 1817, 1818, 1819];

    /// <summary>
    /// enemies, touched and walls are scratch lists, cleared before each use. hurtInCharge has to
    /// last for the whole charge and is cleared in EndCharge.
    /// </summary>
    private readonly List<EntityBase> enemies = [], touched = [], hurtInCharge = [];
    private readonly List<CastHit> walls = [];
    private float attackPercentPerCow = 5, nextAttackTime;
    private int lastCowCount;
    private bool isInAttack, isCharging, isFirst = true;

    private float Speed => m_Entity.m_EntityData.GetSpeed();

    protected override void OnInitOnce()
    {
        attackPercentPerCow = GameLogic.GetEntityDataArgs<float>(CowherdsSmockSkill, "cowAddAttackPecent");
        nextAttackTime = Updater.AliveTime + ChargePauseSeconds;
        GameLogic.PlayEffectOf(m_Entity, ComeEffect, m_Entity.position);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive())
            return;
        // Passes only the difference since the last update, so an unchanged herd costs no
        // attribute change.
        TryChangeAttack(CountCows() - lastCowCount);
        if (isCharging)
            Trample();
        if (!isInAttack && Updater.AliveTime >= nextAttackTime)
            StartAttack();
    }

    /// <summary>
    /// Takes off the bonus of all counted cows, which leaves lastCowCount at 0. Updates of a dead
    /// bull return before they could add it again.
    /// </summary>
    protected override void OnDeadBefore() => TryChangeAttack(-lastCowCount);

    private static int CountCows()
    {
        var count = 0;
        foreach (var body in GameLogic.Release.Entity.GetPartBodys())
            if (body.IsAlive() && cows.Contains(body.GetCurCharID()))
                count++;
        return count;
    }

    /// <summary>
    /// Takes a change in the number of cows, not the number itself. At 5 percent per cow, going
    /// from 2 cows to 5 sends "Attack% + 15", and losing one then sends "Attack% + -5".
    /// lastCowCount moves along, so the sum of all changes matches the herd.
    /// </summary>
    private void TryChangeAttack(int newCowCount)
    {
        if (newCowCount == 0)
            return;
        lastCowCount += newCowCount;
        GameLogic.ModifyAttributes(m_Entity, $"Attack% + {attackPercentPerCow * newCowCount}", undo: false, force: true);
    }

    private void StartAttack()
    {
        // Without a target nextAttackTime stays as it is, so the search is repeated on the next
        // update.
        if (FindTarget() is not { } target)
            return;
        isInAttack = true;
        var direction = (target.position - m_Entity.position) with { Y = 0 };
        // Normalizing a vector of length zero would give NaN, so a bull that stands right on its
        // target charges along Z.
        direction = direction.LengthSquared() < 1e-10f ? Vector3.UnitZ : Vector3.Normalize(direction);
        var distance = DistanceToWall(direction);
        // The target only gives the direction; the charge goes on past it to the wall.
        var destination = m_Entity.position + direction * distance;
        ActionClear();
        // The order matters: it turns and, the first time, gets ready before BeginCharge, so that
        // it hurts nobody while standing. OnStopped has to come last, because isInAttack blocks
        // new attacks until then. The lower limit of 0.1 keeps a speed of zero from dividing.
        Add([
            GetActionRotateToPos(destination), Say.Wait(200), .. isFirst ? GetReady() : [], Say.Do(_ => BeginCharge()),
            new AIMove1813(m_Entity, destination, distance / Math.Max(0.1f, Speed)), Say.Do(_ => OnStopped()),
        ]);
        isFirst = false;
    }

    private EntityBase? FindTarget()
    {
        enemies.Clear();
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (entity.IsAlive() && !GameLogic.IsSameTeam(entity, m_Entity))
                enemies.Add(entity);
        // Picks any living enemy by chance; the hatred target, which may be null, serves only when
        // there is none.
        return enemies.Count == 0 ? m_Entity.m_HatredTarget : enemies[GameRandom.Range(0, enemies.Count)];
    }

    /// <summary>How far it can charge until its body touches the outer wall.</summary>
    private float DistanceToWall(Vector3 direction)
    {
        walls.Clear();
        var hitCount = Singletons.Get<CollisionWorld>()
            .RayCast(m_Entity.position, direction, MaxChargeDistance, 1u << LayerManager.MapOutWall, walls);
        // The nearest hit counts, less the bull's own size: a wall at 12 and a size of 1.5 leave
        // 10.5. Without a hit it runs the maximum less its size, and a wall closer than its size
        // gives 0.
        var distance = hitCount == 0 ? MaxChargeDistance : walls.Min(static hit => hit.Distance);
        return Math.Max(0, distance - m_Entity.GetCollidersSize());
    }

    private ActionBase[] GetReady()
    {
        // The length of the animation sets both how long the effect lasts and how long the bull
        // waits, so 1.5 seconds become a wait of 1500. Without an animation controller both are 0.
        var seconds = m_Entity.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Skill) ?? 0;
        return
        [
            Say.Event(AnimationCtrlBase.Skill),
            Say.Do(bull => GameLogic.EffectCache(GameLogic.PlayEffectOf(bull, ReadyEffect, bull.position), seconds)),
            Say.Wait((int)(seconds * 1000)),
        ];
    }

    private void BeginCharge()
    {
        isCharging = true;
        m_Entity.SprintWeaponID = SprintWeapon;
    }

    private void EndCharge()
    {
        isCharging = false;
        m_Entity.SprintWeaponID = 0;
        // Forgets who was hurt, so that the next charge can hit the same enemies again.
        hurtInCharge.Clear();
    }

    /// <summary>Hits the enemies that it touches, each of them once in a charge.</summary>
    private void Trample()
    {
        // Collects first and hits afterwards, so that a hit that changes the list of entities
        // cannot disturb the loop over it.
        touched.Clear();
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (entity.IsAlive() && !GameLogic.IsSameTeam(entity, m_Entity)
                && !hurtInCharge.Contains(entity) && Touches(entity))
                touched.Add(entity);
        foreach (var entity in touched)
        {
            hurtInCharge.Add(entity);
            GameLogic.SendHit_Damage(DamageKind.Skill, entity, m_Entity,
                -GameLogic.GetEntityBeforehit(m_Entity, hitRatio: 1));
        }
    }

    /// <summary>
    /// Compares the distance of the centres with the sum of both sizes: sizes 1.5 and 0.5 touch at
    /// a distance of 2 or less.
    /// </summary>
    private bool Touches(EntityBase entity) =>
        Vector3.Distance(entity.position, m_Entity.position) <= entity.GetCollidersSize() + m_Entity.GetCollidersSize();

    private void OnStopped()
    {
        EndCharge();
        GameLogic.PlayEffectOf(m_Entity, WallEffect, m_Entity.position,
            onLoaded: crack => crack.Transform.Rotation = Angles.ToRotation(m_Entity.eulerAngles));
        ActionClear();
        isInAttack = false;
        // The pause counts from the end of the charge, not from its start.
        nextAttackTime = Updater.AliveTime + ChargePauseSeconds;
    }
}
