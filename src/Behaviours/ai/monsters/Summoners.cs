using System.Numerics;

namespace Game.Battle;

/// <summary>Calls others now and then, a few at a time.</summary>
/// <param name="minion">The kind that it calls.</param>
public class AI3052([IdOf("Character_Char")] int minion = 3002) : WordedScript
{
    private const int Chance = 30, MaxMinions = 3, Range = 5;

    protected override void OnInitOnce()
    {
        IsCanRotate = true;
        bReRandom = true;
        InitCallData(minion, MaxMinions, count: int.MaxValue, countPerCall: 1, minRadius: 0, Range);
    }

    protected override void OnInit()
    {
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(minion))
            AddActionAddCall(minion, Say.Weapon(), useNewCall: true);
    }
}

public sealed class AI3146() : AI3052(minion: 3145);

/// <summary>Wanders once or twice, then calls others as often as not.</summary>
public sealed class AI3100 : WordedScript
{
    private const int Minion = 3002, CallBullet = 1081;
    private const int Chance = 50;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        InitCallData(Minion, maxAlive: 3, count: int.MaxValue, countPerCall: 1, minRadius: 1, maxRadius: 10);
    }

    protected override void OnInit()
    {
        Add(Say.Times(GameLogic.Random(1, 3), () => Say.Wander(500, 1000)));
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(Minion))
            AddActionAddCall(Minion, CallBullet);
    }
}

/// <summary>Throws orbs all over the room; a monster rises where each of them comes down.</summary>
/// <param name="minions">For each orb, the kind of monster that rises from it.</param>
public abstract class OrbCaller(params int[] minions) : WordedScript
{
    private const int OrbEffect = 10007030;
    private const int MaxDraws = 20;
    private const float FlightSeconds = 0.25f, RiseSeconds = 1, MinDistance = 2;

    protected override void OnInitOnce()
    {
        foreach (var (minion, count) in minions.CountBy(static id => id))
            InitCallData(minion, maxAlive: count, count: int.MaxValue, countPerCall: count, minRadius: 0, maxRadius: 0);
    }

    protected void ThrowOrbs()
    {
        for (var i = 0; i < minions.Length; i++)
        {
            var minion = minions[i];
            if (!GetCanCall(minion))
                continue; // the last one still lives: nothing would rise from the orb
            var quarter = i % 4; // of the room
            var position = default(Vector3);
            Sequences.Get().Wait(FlightSeconds * i).Call(() =>
            {
                position = FindPlace(quarter);
                Throw(position);
            }).Wait(RiseSeconds).Call(() =>
            {
                if (GetIsAlive() && GetCanCall(minion))
                    CallOne(minion, position);
            });
        }
    }

    /// <summary>A random place in a quarter of the room, if possible not right beside the monster.</summary>
    private Vector3 FindPlace(int quarter)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var position = map.RandomPosition(quarter);
        for (var draw = 0; draw < MaxDraws && Vector3.Distance(position, m_Entity.position) < MinDistance; draw++)
            position = map.RandomPosition(quarter);
        return position;
    }

    private void Throw(Vector3 position)
    {
        var start = m_Entity.position;
        if (!GetIsAlive() || GameLogic.PlayEffect(OrbEffect, start) is not { } orb)
            return;
        Sequences.Get().Change(FlightSeconds, progress => orb.Transform.Position = Vector3.Lerp(start, position, progress));
        GameLogic.EffectCache(orb, RiseSeconds);
    }
}

/// <summary>A tower that throws orbs every six seconds.</summary>
/// <param name="minion">The kind of monster that rises from them.</param>
/// <param name="orbCount">How many orbs it throws at a time.</param>
public abstract class AITowerCallBase(int minion, int orbCount) : OrbCaller([.. Enumerable.Repeat(minion, orbCount)])
{
    private const int RoundMs = 6000;

    protected override void OnInit()
    {
        var waitMs = GameLogic.Random(500, 1500);
        Add(Say.Wait(waitMs), Say.Do(_ => ThrowOrbs()), Say.Wait(RoundMs - waitMs));
    }
}

public sealed class AI3057() : AITowerCallBase(minion: 3107, orbCount: 1);
public sealed class AI3108() : AITowerCallBase(minion: 3109, orbCount: 1);
public sealed class AI3110() : AITowerCallBase(minion: 3111, orbCount: 1);

/// <summary>
/// Calls monsters of the kinds that can be called in this run, until three of them live. While one of the next kind lives, it draws
/// the kind anew.
/// </summary>
public sealed class AI3223 : WordedScript
{
    private const int MaxMinions = 3, OwnKind = 3223, SubstituteKind = 3215, Range = 5;

    private readonly List<int> kindsCalled = [];
    [IdOf("Character_Char")] private int nextKind;

    protected override void OnInitOnce()
    {
        IsCanRotate = true;
        bReRandom = true;
        ChooseNextKind();
    }

    protected override void OnInit()
    {
        if (GetCanCall(nextKind) && kindsCalled.Sum(GetAliveCount) < MaxMinions)
        {
            if (GetAliveCount(nextKind) == 1)
                ChooseNextKind();
            AddActionAddCall(nextKind, Say.Weapon(), useNewCall: true);
            if (!kindsCalled.Contains(nextKind))
                kindsCalled.Add(nextKind);
        }

        Add(Say.Wander(2000, 4000));
    }

    private void ChooseNextKind()
    {
        var kinds = GameLogic.Hold.BattleData.GetMapCallIds();
        nextKind = kinds[GameRandom.Range(0, kinds.Count)];
        if (nextKind == OwnKind)
            nextKind = SubstituteKind;
        InitCallData(nextKind, MaxMinions, count: int.MaxValue, countPerCall: 1, minRadius: 0, Range);
    }
}
