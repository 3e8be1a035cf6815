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
            .. Say.Drawn(
                inARow: 2,
                LayZones,
                () => [Say.Event(AnimationCtrlBase.Skill), Say.Pace(0, -0.6f, Say.AttackAhead())],
                () => [Say.Event(AnimationCtrlBase.Skill), .. Say.Times(5, () => Say.Attack(Say.Weapon(1, 5110)))],
                () => [Say.Attack(Say.Weapon(3, 3039))]),
            Say.Wait(500, 1200), Say.Approach(7), Say.Attack(Say.Weapon(3, 8076)),
        ]);
    }

    /// <summary>Lays the zones at once, while it still walks.</summary>
    private ActionBasic.ActionBase[] LayZones()
    {
        latestSet++;
        for (var i = 0; i < ZoneCount; i++)
            LayZone(latestSet);
        return [];
    }

    /// <summary>Lays a zone. It belongs to the room, and bursts also when the boss has fallen and the fight is won.</summary>
    private void LayZone(int zoneSet)
    {
        Map.RandomItemSides(m_Entity, minRange: 5, maxRange: 20, out var x, out var z, autoAddRange: true);
        var position = new Vector3(x, 1, z);
        var hit = GameLogic.GetEntityBeforehit(m_Entity, HitRatio);
        var rim = Mark(RimEffect, ZoneSize);
        var closing = Mark(RimEffect, 0);
        var fill = Mark(FillEffect, 0);
        Tweens.New().Change(FuseSeconds, progress =>
        {
            closing.Shown?.Transform.LocalScale = new(ZoneSize * progress);
            fill.Shown?.Transform.LocalScale = new(ZoneSize * progress);
        }, Ease.Linear).Call(() =>
        {
            if (rim.Shown is null)
                return; // The hero has left.
            rim.End();
            closing.End();
            fill.End();
            if (zoneSet == latestSet)
                Blast(position, hit);
        });

        OwnEffect Mark([IdOf("Fx_fx")] int effect, float size)
        {
            var mark = new OwnEffect();
            mark.ShowInRoom(GameLogic.PlayEffect(effect, position));
            mark.Shown?.Transform.LocalScale = new(size);
            return mark;
        }
    }

    private void Blast(Vector3 position, long hit)
    {
        if (GameLogic.PlaceArea(BlastEffect, position, m_Entity, HitRatio, FrostBuff, ZoneSize) is not { } area)
            return;
        area.SetEntityBeforehit(-hit, force: false);
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}
