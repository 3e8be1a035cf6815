/*
 * Draws between calling minions into the corners and attacking at a much higher turn speed, then
 * adds a flight of one to two seconds. OnInitOnce sets the call limits and stores the four corner
 * positions, which CallIntoCorners later shuffles and uses. OnInit queues one drawn move and one
 * flight.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Calls others into the corners of the room, or spins very fast while it attacks. In between it flies about.</summary>
public sealed class AI5043 : WordedScript
{
    private const int Minion = 3150;
    private const int MaxMinions = 8, MinionsAtOnce = 4;
    private const long TurnSpeedup = 90000;
    private const float WeaveSpeed = 0.3f;

    private readonly List<Vector3> corners = [];

    protected override void OnInitOnce()
    {
        bReRandom = true;
        InitCallData(Minion, MaxMinions, count: int.MaxValue, countPerCall: 3, minRadius: 1, maxRadius: 2);
        var map = GameLogic.Release.MapCreatorCtrl;
        foreach (var (x, y) in ((int, int)[])[(0, 0), (0, map.height - 1), (map.width - 1, 0), (map.width - 1, map.height - 1)])
            corners.Add(map.GetWorldPosition(x, y));
    }

    protected override void OnInit()
    {
        Add(Say.PickMove(maxInARow: 2, () => [CallMinions()], () => [TurnAndAttack(Say.Weapon())],
            () => [TurnAndAttack(Say.Weapon(0, 5115))], () => [TurnAndAttack(Say.Weapon(1, 5116))]));
        AddAction(new AIMove1031(m_Entity, GameLogic.Random(1f, 2f)) { peradd = WeaveSpeed });
    }

    private ActionSequence CallMinions() =>
        new(Say.Event(AnimationCtrlBase.Call), Say.Wait(600), Say.Do(_ => CallIntoCorners()), Say.Wait(1200))
        {
            ConditionBase = () => GetCanCall(Minion),
        };

    /// <summary>
    /// Fills only the places left under the limit: with six alive, min(4, 8 - 6) gives two, so
    /// corners[1] and corners[0] are used. With eight alive the loop does not run. MinionsAtOnce
    /// must not exceed the number of corners, or the index leaves the list.
    /// </summary>
    private void CallIntoCorners()
    {
        corners.RandomSort();
        var count = Math.Min(MinionsAtOnce, MaxMinions - GetAliveCount(Minion));
        for (var i = count - 1; i >= 0; i--)
            CallOne(Minion, corners[i]);
    }

    private ActionBase TurnAndAttack([IdOf("Weapon_weapon")] int weapon) =>
        Say.During(() => ChangeTurnSpeed(TurnSpeedup), () => ChangeTurnSpeed(-TurnSpeedup), Say.Attack(weapon));

    /// <summary>
    /// The change is relative, so each raise needs an equal negative change afterwards, or the
    /// speed would pile up from attack to attack.
    /// </summary>
    private void ChangeTurnSpeed(long change) => m_Entity.m_EntityData.ExcuteAttributes("RotateSpeed%", change);
}
