using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A beam of the hero's skills. It gives a buff to the enemies that it meets, and may be tied to the hero while he is near.
/// </summary>
public abstract class SkillLaser() : Laser(length: 11, warnSeconds: 0)
{
    private const string LongWayHomeSkill = "SkillAlone1021025";
    private const float AimedDegrees = 3;
    [IdOf("Buff_alone")] private const int TouchBuff = 9036;

    private EntityBase? target;
    private Vector3 toTarget;
    private float maxSeconds, degreesPerFrame;
    [IdOf("Buff_alone")] private int buff;
    private int skillLevel, skillType;
    private bool followsTarget, turnsBack;
    private SceneObject? lineEffect;

    protected float hitratio { get; private set; }

    /// <summary>The strength with which the beam sends its buff.</summary>
    protected virtual float Strength => hitratio;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        target = entity;
        if (entity is not null)
            toTarget = (entity.position - Transform.Position) with { Y = 0 };
    }

    protected override void OnInit()
    {
        target = null;
        maxSeconds = float.MaxValue;
        base.OnInit();
    }

    /// <summary>
    /// Arguments: hit ratio, seconds, how far it turns in a frame, the buff, the angle at which it was fired, the skill's level and kind,
    /// whether it follows its target.
    /// </summary>
    protected override void OnSetArgs()
    {
        hitratio = GetArgs<float>(0);
        maxSeconds = GetArgs<float>(1);
        degreesPerFrame = GetArgs<float>(2);
        buff = GetArgs<int>(3);
        skillLevel = GetArgs<int>(5);
        skillType = GetArgs<int>(6);
        followsTarget = GetArgs<bool>(7);
        turnsBack = GetArgs<float>(4) > Utils.getAngle(toTarget);
    }

    protected override void Aim()
    {
        if (age > maxSeconds)
        {
            overDistance();
            return;
        }

        if (!followsTarget)
            bulletAngle += (turnsBack ? -degreesPerFrame : degreesPerFrame) * PassedFrames;
        else
            Follow();
        UpdateMoveDirection();
        TieToHero();
    }

    protected override bool IsStoppedBy(int layer, EntityBase? body) => body != GameLogic.Self && base.IsStoppedBy(layer, body);

    protected override bool CanHurt(EntityBase body) => !GameLogic.IsSameTeam(body, m_Entity);

    protected override void ContinueHitBody(EntityBase body)
    {
        target = body;
        GameLogic.SendBuff(body, m_Entity, buff, skillLevel, skillType, Strength);
        body.AddNetherArmorBuff();
    }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        GameLogic.SendRemoveBuff(target, buff);
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        Untie();
    }

    private void Follow()
    {
        if (!target.IsAlive())
            target = GameLogic.Release.Entity.GetNearEntity(this, sameTeam: false);
        if (target is null)
            return;
        var goal = Utils.getAngle(target.position - Transform.Position);
        if (Math.Abs(Angles.Between(bulletAngle, goal)) > AimedDegrees)
            bulletAngle = MathQel.MoveTowardsAngle(bulletAngle, goal, degreesPerFrame * PassedFrames);
    }

    private void TieToHero()
    {
        const float PassSeconds = 0.1f, MaxSeconds = 10, Height = 0.1f;
        var lineEffectID = GameLogic.GetEntityDataArgs<int>(m_Entity, LongWayHomeSkill, "effectID");
        var maxDistance = GameLogic.GetEntityDataArgs<int>(m_Entity, LongWayHomeSkill, "dis");
        if (lineEffectID == 0 || maxDistance < 1 || GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        if (Vector3.Distance(hero.position, Transform.Position) > maxDistance)
        {
            Untie();
            return;
        }

        if (lineEffect.Exists() || GameLogic.PlayEffect(lineEffectID, Transform.Position with { Y = Height }) is not { } shownLine)
            return;
        lineEffect = shownLine;
        if (shownLine.GetComponent<LineRendererCtrl>() is not { } line)
            return;
        line.Init(m_Entity, skillLevel: 0, skillType: 1);
        line.SetPassTime(PassSeconds, onConnected: null);
        line.UpdateEntity(this, hero, MaxSeconds);
        line.SetIngoreBaseEntity(true);
        line.SetArgs(1, TouchBuff);
    }

    private void Untie()
    {
        GameLogic.EffectCache(lineEffect);
        lineEffect = null;
    }
}

/// <summary>A beam that is stronger while the hero's curses are awake.</summary>
public class Bullet1001103 : SkillLaser
{
    private const string AutumnFurySkill = "SkillAlone1021028";

    protected override float Strength
    {
        get
        {
            var areCursesAwake = GameLogic.GetEntityDataArgs<int>(m_Entity, AutumnFurySkill, "isWork") == 1;
            return areCursesAwake ? hitratio * GameLogic.GetEntityDataArgs<float>(m_Entity, AutumnFurySkill, "morehit").Or(1) : hitratio;
        }
    }
}

/// <summary>Three beams: its model says where they point.</summary>
public class Bullet1001108 : Bullet1001103;

/// <summary>Tells its skill when it is gone, since the skill allows only some of them at a time.</summary>
public class Bullet4100013 : SkillLaser
{
    private const string LongArmSkill = "SkillAlone4100013";

    protected override void OnDeInit()
    {
        base.OnDeInit();
        GameLogic.SetEntityDataArgs(LongArmSkill, "count", -1, replace: false);
    }
}
