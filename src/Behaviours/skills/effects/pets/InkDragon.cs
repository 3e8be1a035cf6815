/*
 * Marks what the fighter's plain bullets hit, and answers a later bite on a living target with a
 * dragon that lies near it and breathes. Installing publishes the numbers for mark and bite, then
 * listens for the bite event, which leads to CallDragon and from there to Breathe. The cells and
 * the count of dragons are shared state: both grow when a dragon appears, shrink when its effect
 * despawns, and start afresh in the next room.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Bullets mark their targets with an ink dragon, which bites some seconds later. With another skill a dragon then stays near by, and
/// breathes at enemies.
/// </summary>
public sealed class SkillAlone9000528() : LuckyEffect(When.PlainBulletHit)
{
    private const string DragonHiccupSkill = "SkillAlone9000529";
    private const int BittenEvent = 1;
    /// <summary>
    /// Includes the first draw, so a taken cell is drawn again at most nine times.
    /// </summary>
    private const int MaxDraws = 10;
    private const float TurnSpeed = 2;

    /// <summary>The cells where the dragons of this room lie.</summary>
    private readonly List<RoomCell> takenCells = [];
    private int dragonCount;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("ratio", 100), 1);

    protected override void OnInstall()
    {
        Publish("attackWaitTime", GetFloat("attackWaitTime", 3));
        Publish("attackDamagePecent", GetFloat("attackDamagePecent", 100) / 100);
        Publish("sustainedDamagePecent", GetFloat("sustainedDamagePecent", 100) / 100);
        Publish("azureDragonMarkMaxNum", GetInt("azureDragonMarkMaxNum", 3));
        Publish("azureDragonAttackEffect", GetInt("azureDragonAttackEffect", 3500191));
        Publish("azureDragonAttackExplodeEffect", GetInt("azureDragonAttackExplodeEffect", 3500190));
        base.OnInstall();
        On(fighter => ref fighter.OnComponentEventAction, (id, args) =>
        {
            // The event must carry the target as its first argument, and a target that is already
            // dead gets no dragon.
            if (id == BittenEvent && args is [EntityBase target, ..] && target.IsAlive())
                CallDragon(target);
        });
        OnNextRoom(_ =>
        {
            // The dragons of the last room vanish with it.
            takenCells.Clear();
            dragonCount = 0;
        });
    }

    protected override void Act(EntityBase? target, in HitStruct hit) => GameLogic.TryAddAzureDragonMark(target);

    private void CallDragon(EntityBase target)
    {
        var hitRatio = GameLogic.GetEntityDataArgs<float>(DragonHiccupSkill, "dragonBreathDamagePencent");
        // A breath ratio of zero or less switches the dragons off, however few there are.
        if (dragonCount >= GetInt("azureDragonMarkMaxNum", 3) || hitRatio <= 0)
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        var cell = map.RandomItemSides(target, minRange: 1, maxRange: 3, autoAddRange: true);
        for (var i = 1; i < MaxDraws && takenCells.Contains(cell); i++)
            cell = map.RandomItemSides(target, minRange: 1, maxRange: 3, autoAddRange: true);
        // In a full room two dragons may share a cell. It is free again when the one that came first has gone.
        var isFree = !takenCells.Contains(cell);
        var effectId = GameLogic.GetEntityDataArgs<int>(DragonHiccupSkill, "dragonBreathEffectID");
        if (PlayEffect(effectId, map.GetWorldPosition(cell) with { Y = 0 }) is not { } dragon)
            return;
        // Counted only once the effect exists, so a dragon that fails to appear uses up neither a
        // place nor a cell.
        dragonCount++;
        if (isFree)
            takenCells.Add(cell);
        var direction = target.position - dragon.Transform.Position;
        // A dragon on the very spot of its target has no direction to turn to and keeps its own.
        if (direction != Vector3.Zero)
            dragon.Transform.Forward = direction;
        if (dragon.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is { } area)
            Breathe(area, target, hitRatio);
        // Undoes the bookkeeping above. A dragon that shares a cell leaves the entry alone, since
        // it belongs to the one that came first.
        GameLogic.TrySetAutoDespawnFunc(dragon, () =>
        {
            GameLogic.EffectCache(dragon);
            dragonCount--;
            if (isFree)
                takenCells.Remove(cell);
        });
    }

    private void Breathe(BulletTriggerCtrl area, EntityBase target, float hitRatio)
    {
        area.EnaleAutoDestroy(false);
        area.Init(m_Entity, skillLevel: 1, skillType: 0);
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        area.SetHitTime(1, firstHit: true);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        area.TrackTarget(target, isTracking: true, TurnSpeed, autoFindNewTarget: true);
    }
}
