using System.Numerics;

namespace Game.Battle;

/// <summary>Fills the room with zones that burst after three seconds, or swings its arms, and comes near for one more blow.</summary>
public sealed class AI5039 : WordedScript
{
    private const int RimEffect = 3500056, FillEffect = 3500051, BlastEffect = 3500052, FrostBuff = 1065;
    private const int ZoneCount = 9;
    private const float FuseSeconds = 3, ZoneSize = 3, HitRatio = 1;

    /// <summary>The number of the set of zones that was laid last: only this one bursts.</summary>
    private int latestSet;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInit()
    {
        bReRandom = true;
        Add([
            Say.Wander(2000),
            .. Say.PickMove(
                maxInARow: 2,
                LayZones,
                () => [Say.Event(AnimationCtrlBase.Skill), Say.WithPace(beforeBlow: 0, afterBlow: -0.6f, Say.AttackAhead())],
                () => [Say.Event(AnimationCtrlBase.Skill), .. Say.Times(5, () => Say.Attack(Say.Weapon(1, 5110)))],
                () => [Say.Attack(Say.Weapon(3, 3039))]),
            Say.Wait(500, 1200), Say.Approach(7), Say.Attack(Say.Weapon(3, 8076)),
        ]);
    }

    /// <summary>Lays the zones right away, while the boss still walks. So this move has no steps of its own.</summary>
    private ActionBasic.ActionBase[] LayZones()
    {
        latestSet++;
        for (var i = 0; i < ZoneCount; i++)
            LayZone(latestSet);
        return [];
    }

    /// <summary>Lays a zone. The zone belongs to the room, so it still bursts when the boss has died meanwhile.</summary>
    private void LayZone(int zoneSet)
    {
        Map.RandomItemSides(m_Entity, minRange: 5, maxRange: 20, out var x, out var z, autoAddRange: true);
        var position = new Vector3(x, 1, z);
        var damage = GameLogic.GetEntityBeforehit(m_Entity, HitRatio);
        var rim = ShowMark(RimEffect, ZoneSize);
        var growingRim = ShowMark(RimEffect, 0);
        var fill = ShowMark(FillEffect, 0);
        Tweens.New().Change(FuseSeconds, progress =>
        {
            growingRim.Shown?.Transform.LocalScale = new(ZoneSize * progress);
            fill.Shown?.Transform.LocalScale = new(ZoneSize * progress);
        }, Ease.Linear).Call(() =>
        {
            if (rim.Shown is null)
                return; // The hero has left the room, and the zone is gone.
            rim.End();
            growingRim.End();
            fill.End();
            if (zoneSet == latestSet)
                Blast(position, damage);
        });

        OwnEffect ShowMark([IdOf("Fx_fx")] int effect, float size)
        {
            var mark = new OwnEffect();
            mark.ShowInRoom(GameLogic.PlayEffect(effect, position));
            mark.Shown?.Transform.LocalScale = new(size);
            return mark;
        }
    }

    private void Blast(Vector3 position, long damage)
    {
        if (GameLogic.PlaceArea(BlastEffect, position, m_Entity, HitRatio, FrostBuff, ZoneSize) is not { } area)
            return;
        area.SetEntityBeforehit(-damage, force: false);
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}
