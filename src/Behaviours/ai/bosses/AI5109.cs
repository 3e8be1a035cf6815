using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Calls monsters, and sweeps the room with walls of light that leave a gap. The weaker it gets, the more walls.</summary>
public sealed class AI5109() : TimedBoss(
    Call(Minion, firstSeconds: 30, repeatSeconds: 30),
    Skill(FirstWeaponSkill, firstSeconds: 15, repeatSeconds: 15),
    Skill(SecondWeaponSkill, firstSeconds: 10, repeatSeconds: 10))
{
    // Its skills. It learns the first three one by one, as it gets weaker.
    private const int WallSkill = 0, ColumnsSkill = 1, WallAndColumnsSkill = 2, FirstWeaponSkill = 3, SecondWeaponSkill = 4;

    private const int Minion = 3266, OwnBuff = 9047;
    private const int MaxMinions = 3;
    private const float BallRadius = 1, BallHeight = 1, DistanceFromEdge = 0.6f, WallPauseSeconds = 5;

    private float lastWallTime;

    public enum LIGHT_BALL_FLY_TYPE
    {
        LEFT_TO_RIGHT = 0,
        RIGHT_TO_LEFT = 1,
        TOP_TO_DOWN = 2,
        DOWN_TO_TOP = 3,
    }

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        m_Entity.OnDizzy += OnDizzy;
        GameLogic.SendBuff(m_Entity, m_Entity, OwnBuff);
    }

    protected override void OnAIDeInit()
    {
        m_Entity.OnDizzy -= OnDizzy;
        GameLogic.SendRemoveBuff(m_Entity, OwnBuff);
    }

    protected override void OnTick() => CheckStage(0.7f, 0.5f, 0.25f);

    /// <summary>Learns the skill of the stage. A boss that was healed and is hurt again knows it already.</summary>
    protected override void OnStageReached(int stage)
    {
        var learnedSkill = stage - 1;
        if (!timeUseSkillList.Exists(skill => skill.Info is { Type: SkillType.UseSkill, IDList: [var id] } && id == learnedSkill))
            timeUseSkillList.Add(Skill(learnedSkill, firstSeconds: 0, repeatSeconds: learnedSkill == WallAndColumnsSkill ? 15 : 20));
    }

    protected override void MoveWhileIdle() => Add(Say.Approach(5.5f), Say.AttackAhead(), Say.Wait(500, 700));

    protected override bool CreateMonster([IdOf("Character_Char")] int id)
    {
        if (GetCreateMonsterNum(id) >= MaxMinions)
            return true;
        PlayClip(AnimationCtrlBase.Skill);
        Add(Say.Wait(1000),
            Say.Do(_ => CreateEntityCall(id, FindPlace(), showCallEffect: true, effectID: 0, callback: null, hasShield: false)),
            Say.Wait(500));
        return true;
    }

    protected override bool UseSkill(int id)
    {
        if (id is FirstWeaponSkill or SecondWeaponSkill)
        {
            Add(Say.Attack(id == FirstWeaponSkill ? Say.Weapon(0, 6289) : Say.Weapon(2, 6301)));
            return true;
        }

        var now = Updater.AliveTime;
        if (now < lastWallTime + WallPauseSeconds)
            return false;
        PlayClip(AnimationCtrlBase.Skill);
        Add(Say.Wait(1000));
        if (id != ColumnsSkill)
            Add(Say.Do(_ => CreateLightBallWallFromTop()));
        if (id == WallAndColumnsSkill)
            Add(Say.Wait(1000));
        if (id != WallSkill)
            Add(Say.Do(_ => CreateLightBallFromLeftAndRight()));
        Add(Say.Do(_ => lastWallTime = now));
        return true;
    }

    /// <summary>When it is stunned in the air, it falls.</summary>
    private void OnDizzy(bool isDizzy)
    {
        if (isDizzy)
            m_Entity.PutOnGround();
    }

    /// <summary>A row of balls that flies down the room; one is missing, never at the edge.</summary>
    private void CreateLightBallWallFromTop()
    {
        var count = (int)(GetRealMapWidth() / (2 * BallRadius));
        var gap = GameRandom.Range(1, count - 1);
        CreateLightBallWall(
            LIGHT_BALL_FLY_TYPE.TOP_TO_DOWN, BallRadius + 0.05f, count, i => i == gap, new(0, BallHeight, -DistanceFromEdge));
    }

    /// <summary>Two columns that fly through each other: where one has a ball, the other has a gap.</summary>
    private void CreateLightBallFromLeftAndRight()
    {
        const float Radius = BallRadius + 0.5f;
        var count = (int)(GetRealMapHeight() / (2 * Radius));
        CreateLightBallWall(LIGHT_BALL_FLY_TYPE.LEFT_TO_RIGHT, Radius, count, static i => i % 2 == 0, new(DistanceFromEdge, BallHeight, 0));
        CreateLightBallWall(
            LIGHT_BALL_FLY_TYPE.RIGHT_TO_LEFT, Radius, count, static i => i % 2 == 1, new(-DistanceFromEdge, BallHeight, 0));
    }

    /// <summary>Lays a row or column of balls along a side of the room, from where they fly across it.</summary>
    /// <param name="isMissing">Whether the ball with this index is missing.</param>
    /// <param name="offset">How far the row is moved from the side of the room.</param>
    private void CreateLightBallWall(LIGHT_BALL_FLY_TYPE type, float ballRadius, int ballCount, Predicate<int> isMissing, Vector3 offset)
    {
        var right = Map.width - 1;
        var bottom = Map.height - 1;
        var (start, end, direction, angle) = type switch
        {
            LIGHT_BALL_FLY_TYPE.LEFT_TO_RIGHT => (Map.GetWorldPosition(0, 0), Map.GetWorldPosition(0, bottom), -Vector3.UnitZ, 90f),
            LIGHT_BALL_FLY_TYPE.RIGHT_TO_LEFT =>
                (Map.GetWorldPosition(right, 0), Map.GetWorldPosition(right, bottom), -Vector3.UnitZ, -90f),
            LIGHT_BALL_FLY_TYPE.TOP_TO_DOWN => (Map.GetWorldPosition(0, 0), Map.GetWorldPosition(right, 0), Vector3.UnitX, 180f),
            _ => (Map.GetWorldPosition(0, bottom), Map.GetWorldPosition(right, bottom), Vector3.UnitX, 0f),
        };
        var length = Vector3.Distance(start, end);
        for (var i = 0; i < ballCount; i++)
        {
            if (isMissing(i))
                continue;
            var position = start + direction * Math.Min((2 * i + 1) * ballRadius, length) + offset;
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(1, 6290), position, angle);
        }
    }

    private static float GetRealMapWidth() => Vector3.Distance(Map.GetWorldPosition(0, 0), Map.GetWorldPosition(Map.width - 1, 0));

    private static float GetRealMapHeight() => Vector3.Distance(Map.GetWorldPosition(0, 0), Map.GetWorldPosition(0, Map.height - 1));
}
