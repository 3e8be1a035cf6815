using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Up to three totems in each ordinary room add to the hero's hits: the snake hurts, the lynx marks, the bear makes both stronger.
/// Each hit that the hero takes also damages the nearest totem; with the third one the totem bursts.
/// </summary>
public sealed class SkillAlone1021035 : SkillAloneBase
{
    private const int MarkBuff = 1021039, BiteEffect = 10009109, ClawEffect = 10009110;
    private const int RiseSound = 1040316;
    private const int MaxDraws = 20;
    private const float RiseSeconds = 1;

    /// <summary>How far totems stand apart: nearer ones would hide each other.</summary>
    private const float MinGap = 2;

    private readonly List<Vector3> takenPositions = [];
    private SkillAlone1021036? lynxSkill;
    private SkillAlone1021037? bearSkill;
    private Totem? snake, lynx, bear;
    private int lastVolleyIndex;

    /// <summary>The factor by which the bear makes the hits of the others stronger.</summary>
    private float BearFactor => bear?.IsActive == true ? 1 + (bearSkill?.Hitratio ?? 0) : 1;

    public void OnLearnSkill3(SkillAlone1021036 lynxSkill) => this.lynxSkill = lynxSkill;

    public void OnLearnSkill4(SkillAlone1021037 bearSkill) => this.bearSkill = bearSkill;

    public void OnRemoveSkill3() => lynxSkill = null;

    public void OnRemoveSkill4() => bearSkill = null;

    protected override void OnInstall()
    {
        InitSkillData();
        On<Action<EntityBase, long, HitStruct>>(fighter => ref fighter.OnHitTarget, OnHitTarget);
        On(fighter => ref fighter.OnHitted, (_, _, _) => FindNearestTotem()?.HitOnce());
        OnNextRoom(OnGotoNextRoom);
        EachFrame(_ =>
        {
            var nearest = FindNearestTotem();
            var isStronger = bear?.IsActive == true;
            snake?.Update(snake == nearest, isStronger);
            lynx?.Update(lynx == nearest, isStronger);
            bear?.Update(bear == nearest, isStronger: false);
        });
        AtEnd(Remove);
    }

    private void InitSkillData()
    {
        lynxSkill = Learned.Find<SkillAlone1021036>();
        bearSkill = Learned.Find<SkillAlone1021037>();
    }

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        Remove();
        if (m_Entity.GetIsDead() || GameLogic.Release.MapCreatorCtrl.IsSpecialRoom())
            return;
        After(RiseSeconds, () =>
        {
            snake = CreateTotem("snake");
            lynx = lynxSkill is null ? null : CreateTotem("lynx");
            bear = bearSkill is null ? null : CreateTotem("bear");
            SoundManager.Instance?.PlayUI(RiseSound);
        });
    }

    private Totem CreateTotem(string animal)
    {
        var position = GetCreatePos();
        for (var draws = 1; IsTaken(position) && draws < MaxDraws; draws++)
            position = GetCreatePos();
        takenPositions.Add(position);
        return new(m_Entity, $"Game/Effects/totem{animal}", position);
    }

    private bool IsTaken(Vector3 position) => takenPositions.Exists(taken => Vector3.Distance(taken, position) < MinGap);

    private Vector3 GetCreatePos()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        return map.GetWorldPosition(map.FreeCellBesideHero(GetInt("minrange", 3), GetInt("maxrange", 12)));
    }

    private void Remove()
    {
        takenPositions.Clear();
        snake?.Remove();
        lynx?.Remove();
        bear?.Remove();
        snake = null;
        lynx = null;
        bear = null;
    }

    private Totem? FindNearestTotem()
    {
        Totem? nearest = null;
        foreach (var totem in (ReadOnlySpan<Totem?>)[snake, lynx, bear])
            if (totem?.IsActive == true && (nearest is null || totem.SquaredDistance() < nearest.SquaredDistance()))
                nearest = totem;
        return nearest;
    }

    /// <summary>The totems help once for each volley, and not when the hit is deadly already.</summary>
    private void OnHitTarget(EntityBase target, long hp, HitStruct data)
    {
        if (target.GetIsDead() || Math.Abs(hp) >= target.m_EntityData.CurrentHP)
            return;
        if (Data.mLastBullet?.IsSpecialBullet() != false || !IsBulletAttack(data.bulletdata))
            return;
        var volley = data.bulletdata!.bullet!.GetCreateBulletIndex();
        if (volley == lastVolleyIndex)
            return;
        lastVolleyIndex = volley;
        if (snake?.IsActive == true)
            SendDamage(target, GetHiratio(0.5f), BiteEffect);
        if (lynx?.IsActive == true)
            GameLogic.SendBuff(target, m_Entity, MarkBuff);
        CheckAllEntities(target);
    }

    /// <summary>Hurts all marked enemies.</summary>
    /// <param name="bitten">The enemy that was hit. The snake's bite is shown on it already.</param>
    private void CheckAllEntities(EntityBase bitten)
    {
        var entities = GameLogic.Release.Entity.GetEntities();
        for (var i = entities.Count - 1; i >= 0; i--)
        {
            // An enemy who dies of this leaves the list.
            if (i >= entities.Count || entities[i] is not { } marked || marked.GetIsDead())
                continue;
            if (GameLogic.IsSameTeam(marked, m_Entity) || !marked.HaveBuff(MarkBuff))
                continue;
            if (lynx?.IsActive == true)
                SendDamage(marked, lynxSkill?.Hitratio ?? 0, ClawEffect);
            if (bear?.IsActive == true && snake?.IsActive == true)
                SendDamage(marked, GetHiratio(0.5f), marked == bitten ? 0 : BiteEffect);
        }
    }

    private void SendDamage(EntityBase target, float hitRatio, [IdOf("Fx_fx")] int effectId)
    {
        GameLogic.SendHit_Skill(target, m_Entity,
            -(long)(GameLogic.GetHeroBeforehit(hitRatio, checkWeapon: true) * BearFactor), soundID: 0, skillType: 0);
        if (effectId != 0)
            target.PlayEffect(effectId);
    }

    /// <summary>
    /// One totem. Its template has a Thread to the hero, Lights for what it can still take,
    /// a Spark that carries each hit from the hero to the totem, and the Paw of the bear that makes it stronger.
    /// </summary>
    private sealed class Totem
    {
        private const int LightOutEffect = 10009108, BurstEffect = 3500133;
        private const int HurtSound = 1040312;
        private const float SecondsPerCell = 0.07f;

        private readonly EntityBase hero;
        private readonly SceneObject sceneObject;
        private readonly FireLineCtrl? line;
        private readonly SceneObject? spark, paw;
        private readonly SceneObject?[] lights;
        private int hitCount;
        private float flightSeconds, flownSeconds;

        public Totem(EntityBase hero, string template, Vector3 position)
        {
            this.hero = hero;
            sceneObject = GameLogic.Release.Effect.Take(template, GameNode.m_PoolParent, active: true);
            sceneObject.Transform.Position = position;
            // Its face and its lights look at the player.
            sceneObject.Transform.EulerAngles = new(0, 180, 0);
            line = sceneObject.GetComponentInChildren<FireLineCtrl>(alsoInactive: true);
            spark = sceneObject.Find("Spark");
            paw = sceneObject.Find("Paw");
            lights = [sceneObject.Find("Light1"), sceneObject.Find("Light2"), sceneObject.Find("Light3")];
            foreach (var light in lights)
                light?.SetActive(true);
            spark?.SetActive(false);
        }

        public bool IsActive => hitCount < lights.Length;

        public float SquaredDistance() => Vector3.DistanceSquared(sceneObject.Transform.Position, hero.position);

        public void HitOnce()
        {
            if (lights[hitCount] is { } light)
            {
                light.SetActive(false);
                GameLogic.PlayEffect(LightOutEffect, light.Transform.Position);
            }

            hitCount++;
            flightSeconds = SecondsPerCell * Math.Max(1, (int)MathF.Sqrt(SquaredDistance()));
            flownSeconds = 0;
            spark?.SetActive(true);
            SoundManager.Instance?.PlayUI(HurtSound);
        }

        /// <param name="isNearest">Whether it is the nearest to the hero: then a line ties it to him.</param>
        /// <param name="isStronger">Whether the bear makes it stronger.</param>
        public void Update(bool isNearest, bool isStronger)
        {
            paw?.SetActive(isStronger);
            line?.SceneObject.SetActive(isNearest);
            if (isNearest)
                line?.UpdateLine(sceneObject.Transform.Position + Vector3.UnitY, hero.position + Vector3.UnitY / 2);
            if (flownSeconds >= flightSeconds)
                return;
            flownSeconds += Updater.delta;
            var onTheWay = Vector3.Lerp(hero.position, sceneObject.Transform.Position, Math.Min(1, flownSeconds / flightSeconds));
            spark?.Transform.Position = onTheWay + Vector3.UnitY;
            if (flownSeconds < flightSeconds)
                return;
            spark?.SetActive(false);
            if (IsActive)
                return;
            SoundManager.Instance?.PlayUI(RiseSound);
            GameLogic.PlayEffect(BurstEffect, sceneObject.Transform.Position);
            Remove();
        }

        public void Remove()
        {
            flownSeconds = flightSeconds;
            if (sceneObject.ActiveSelf)
                GameLogic.EffectCache(sceneObject);
        }
    }
}

/// <summary>Adds the lynx to the totems: it marks enemies that the hero hits, and each further hit hurts all marked enemies.</summary>
public sealed class SkillAlone1021036 : Upgrade<SkillAlone1021035>
{
    public float Hitratio => GetHiratio(2);

    protected override void OnLearn(SkillAlone1021035 main) => main.OnLearnSkill3(this);

    protected override void OnForget(SkillAlone1021035 main) => main.OnRemoveSkill3();
}

/// <summary>Adds the bear to the totems: it makes the others stronger.</summary>
public sealed class SkillAlone1021037 : Upgrade<SkillAlone1021035>
{
    public float Hitratio => GetHiratio(2);

    protected override void OnLearn(SkillAlone1021035 main) => main.OnLearnSkill4(this);

    protected override void OnForget(SkillAlone1021035 main) => main.OnRemoveSkill4();
}
