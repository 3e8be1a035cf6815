namespace Game.Battle;

// Monsters that come near and strike
public sealed class AI3201() : AINear(reach: 7, s => [s.Wander(1800, 2500), s.Attack()]);
public sealed class AI3203() : AINear(reach: 7, s => [
    s.FaceHero(), s.Attack(), s.Wait(100, 150), s.Attack(s.Weapon(0, 8080)),
    s.Wait(100, 150), s.Attack(s.Weapon(1, 8081)), s.Wait(800, 1200), s.Wander(1000),
]);
public sealed class AI3208() : AINear;

/// <summary>Wanders instead of walking towards the hero.</summary>
public sealed class AI4003 : AINear
{
    protected override void MoveToPlayer() => MoveToRan();
}

/// <summary>Rests after its strike, and bursts when it dies, a tenth harder than it strikes.</summary>
public abstract class Exploder(float reach) : AINear(reach, s => [s.Attack(), s.Wait(500, 1000)])
{
    private const int BurstEffect = 3500093;
    private const float BurstFactor = 1.1f;

    protected override void OnDeadBefore() => Explode();

    protected BulletTriggerCtrl? Explode()
    {
        var area = GameLogic.PlaceArea(BurstEffect, m_Entity.position, m_Entity, attackRatio: 1);
        area?.SetHitType(GameLogic.GetWeaponDamageType(GameLogic.GetDefaultWeapon(m_Entity)));
        area?.SetEntityBeforehit(-(long)(GameLogic.GetEntityBeforehit(m_Entity, hitRatio: 1) * BurstFactor), force: false);
        return area;
    }
}

public sealed class AI3224() : Exploder(reach: 8);
public sealed class AI3254() : Exploder(reach: 6);

/// <summary>Two other monsters come out of its burst, unless the fight is over by then.</summary>
public sealed class AI3248() : Exploder(reach: 6)
{
    private const int PieceMonster = 3254;
    private const int PieceCount = 2, SpreadCells = 1;
    private const float SecondsBeforeEnd = 1.5f;

    protected override void OnDeadBefore()
    {
        if (Explode() is not { } area)
            return;
        var position = m_Entity.position;
        var room = GameLogic.Release.MapCreatorCtrl.RoomID;
        GameLogic.SequenceDelayCall(area.alltime - SecondsBeforeEnd, () =>
        {
            var map = GameLogic.Release.MapCreatorCtrl;
            if (map?.RoomID != room)
                return;
            var isFightOver = map.IsOpenDoor() || m_Entity.IsLastMonster();
            if (isFightOver)
                return;
            for (var i = 0; i < PieceCount; i++)
            {
                var x = position.X;
                var z = position.Z;
                // The first piece takes the very place of the burst.
                if (i > 0)
                    map.RandomItem(position, SpreadCells, out x, out z);
                map.CreateEntityOneWorld(new() { entityid = PieceMonster, x = x, y = z, bDivide = true });
            }
        });
    }
}

/// <summary>Now and then seeks another of its kind, and the two become one larger monster.</summary>
public abstract class FusingMonster(int partnerKind, [IdOf("Character_Char")] int resultKind,
    [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null) : AINear(successors: successors)
{
    private const float SeekPauseSeconds = 10;

    private float secondsSinceSeek;

    private EntityBase? Partner =>
        m_Entity.IsSyncytium == EntityBase.None ? null : GameLogic.Release.Entity.GetTargetEntityBase(m_Entity.IsSyncytium);

    protected override void InitAction()
    {
        if (!Partner.Exists())
        {
            m_Entity.IsSyncytium = EntityBase.None;
            base.InitAction();
        }

        if (secondsSinceSeek < SeekPauseSeconds)
            return;
        secondsSinceSeek %= SeekPauseSeconds;
        AddAction(new AIMove1060(m_Entity, partnerKind, resultKind));
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        secondsSinceSeek += delta;
    }

    /// <summary>Frees its partner. A monster that dies because the two become one leaves no smaller ones.</summary>
    protected override void OnDeadBefore()
    {
        if (Partner is { } partner)
            partner.IsSyncytium = EntityBase.None;
        if (!GameLogic.GetEntityDataArgs<bool>(m_Entity, nameof(AIMove1060), AIMove1060.KillSolt))
            base.OnDeadBefore();
    }
}

public sealed class AI3227() : FusingMonster(partnerKind: 3227, resultKind: 3222, [(3228, 2, 0)]);
public sealed class AI3228() : FusingMonster(partnerKind: 3228, resultKind: 3227);

// Monsters that run at the hero
public sealed class AI3222()
    : AIMoveTo(reach: 6, s => [s.FaceHero(), s.Attack(), s.Wait(800, 1200), s.Wander(800)], successors: [(3227, 2, 0)]);
public sealed class AI3266() : AIMoveTo(reach: 6, s => [s.FaceHero(), s.Attack(s.Weapon(0, 8089)), s.Wait(800, 1200), s.Wander(800)]);
