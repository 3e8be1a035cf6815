using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Zones anywhere around a fighter, which fill and then burst in frost. They belong to the room, so they burst even when their maker has
/// fallen meanwhile.
/// </summary>
/// <param name="seconds">How long a zone fills.</param>
/// <param name="size">How wide a zone is.</param>
public sealed class FrostZones(float seconds = 3, float size = 3, float hitRatio = 1, [IdOf("Fx_fx")] int rimEffect = 3500056,
    [IdOf("Fx_fx")] int fillEffect = 3500051, [IdOf("Fx_fx")] int blastEffect = 3500052, [IdOf("Buff_alone")] int buff = 1065)
{
    private const int MinCells = 5, MaxCells = 20;

    /// <summary>The number of the set that was laid last: only this one bursts.</summary>
    private int latestSet;

    public void Lay(EntityBase maker, int count)
    {
        latestSet++;
        for (var i = 0; i < count; i++)
            LayZone(maker, latestSet);
    }

    private void LayZone(EntityBase maker, int zoneSet)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(maker, MinCells, MaxCells, out var x, out var z, autoAddRange: true);
        var position = new Vector3(x, 1, z);
        var damage = GameLogic.GetEntityBeforehit(maker, hitRatio);
        var rim = ShowMark(rimEffect, position, size);
        var growingRim = ShowMark(rimEffect, position, scale: 0);
        var fill = ShowMark(fillEffect, position, scale: 0);
        Tweens.New().Change(seconds, progress =>
        {
            growingRim.Shown?.Transform.LocalScale = new(size * progress);
            fill.Shown?.Transform.LocalScale = new(size * progress);
        }, Ease.Linear).Call(() =>
        {
            if (rim.Shown is null)
                return; // The hero has left the room, and the zone is gone.
            rim.End();
            growingRim.End();
            fill.End();
            if (zoneSet == latestSet)
                Burst(maker, position, damage);
        });
    }

    private static OwnEffect ShowMark([IdOf("Fx_fx")] int effect, Vector3 position, float scale)
    {
        var mark = new OwnEffect();
        mark.ShowInRoom(GameLogic.PlayEffect(effect, position));
        mark.Shown?.Transform.LocalScale = new(scale);
        return mark;
    }

    private void Burst(EntityBase maker, Vector3 position, long damage)
    {
        if (GameLogic.PlaceArea(blastEffect, position, maker, hitRatio, buff, size) is not { } area)
            return;
        area.SetEntityBeforehit(-damage, force: false);
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}
