using System.Numerics;

namespace Game.Battle;

/// <summary>Calls others now and then, a few at a time.</summary>
/// <param name="minion">The kind that it calls.</param>
public class AI3052([IdOf("Character_Char")] int minion = 3002) : WordedScript
{
    private const int Chance = 30, Most = 3, Range = 5;

    protected override void OnInitOnce()
    {
        IsCanRotate = true;
        bReRandom = true;
        InitCallData(minion, Most, int.MaxValue, 1, 0, Range);
    }

    protected override void OnInit()
    {
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(minion))
            AddActionAddCall(minion, Say.Weapon(), useNewCall: true);
    }
}

public sealed class AI3146() : AI3052(3145);

/// <summary>Wanders once or twice, then calls others as often as not.</summary>
public sealed class AI3100 : WordedScript
{
    private const int Minion = 3002, Chance = 50, Bullet = 1081;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        InitCallData(Minion, 3, int.MaxValue, 1, 1, 10);
    }

    protected override void OnInit()
    {
        Add(Say.Times(GameLogic.Random(1, 3), () => Say.Wander(500, 1000)));
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(Minion))
            AddActionAddCall(Minion, Bullet);
    }
}

/// <summary>Throws orbs all over the room; a monster rises where each of them comes down.</summary>
/// <param name="minions">The kind of each of them.</param>
public abstract class OrbCaller(params int[] minions) : WordedScript
{
    private const int Orb = 10007030, Tries = 20;
    private const float Flight = 0.25f, Rises = 1, Apart = 2;

    protected override void OnInitOnce()
    {
        foreach (var (minion, count) in minions.CountBy(static id => id))
            InitCallData(minion, count, int.MaxValue, count, 0, 0);
    }

    protected void Wave()
    {
        for (var i = 0; i < minions.Length; i++)
        {
            var minion = minions[i];
            var quarter = i % 4;
            var position = default(Vector3);
            Later.Get().Wait(Flight * i).Call(() =>
            {
                position = FindPlace(quarter);
                Throw(position);
            }).Wait(Rises).Call(() =>
            {
                if (GetIsAlive() && GetCanCall(minion))
                    CallOne(minion, position);
            });
        }
    }

    private Vector3 FindPlace(int quarter)
    {
        var position = GameLogic.Release.MapCreatorCtrl.RandomPosition(quarter);
        for (var draw = 0; draw < Tries && Vector3.Distance(position, m_Entity.position) < Apart; draw++)
            position = GameLogic.Release.MapCreatorCtrl.RandomPosition(quarter);
        return position;
    }

    private void Throw(Vector3 position)
    {
        var from = m_Entity.position;
        if (!GetIsAlive() || GameLogic.PlayEffect(Orb, from) is not { } orb)
            return;
        Later.Get().Change(Flight, part => orb.Transform.Position = Vector3.Lerp(from, position, part));
        GameLogic.EffectCache(orb, Rises);
    }
}

/// <summary>A tower that throws orbs every six seconds.</summary>
/// <param name="minion">The kind that rises from them.</param>
/// <param name="count">How many at a time.</param>
public abstract class AITowerCallBase(int minion, int count) : OrbCaller([.. Enumerable.Repeat(minion, count)])
{
    private const int Round = 6000;

    protected override void OnInit()
    {
        var wait = GameLogic.Random(500, 1500);
        Add(Say.Wait(wait), Say.Do(_ => Wave()), Say.Wait(Round - wait));
    }
}

public sealed class AI3057() : AITowerCallBase(3107, 1);
public sealed class AI3108() : AITowerCallBase(3109, 1);
public sealed class AI3110() : AITowerCallBase(3111, 1);

/// <summary>
/// Calls monsters of the kinds that can be called in this run, three at a time, and never the same kind twice in a row while one of
/// it lives.
/// </summary>
public sealed class AI3223 : WordedScript
{
    private const int Most = 3, Itself = 3223, InPlaceOfItself = 3215, Range = 5;

    private readonly List<int> kindsCalled = [];
    [IdOf("Character_Char")] private int nextKind;

    protected override void OnInitOnce()
    {
        IsCanRotate = true;
        bReRandom = true;
        DrawKind();
    }

    protected override void OnInit()
    {
        if (GetCanCall(nextKind) && kindsCalled.Sum(GetAliveCount) < Most)
        {
            if (GetAliveCount(nextKind) == 1)
                DrawKind();
            AddActionAddCall(nextKind, Say.Weapon(), useNewCall: true);
            if (!kindsCalled.Contains(nextKind))
                kindsCalled.Add(nextKind);
        }

        Add(Say.Wander(2000, 4000));
    }

    private void DrawKind()
    {
        var kinds = GameLogic.Hold.BattleData.GetMapCallIds();
        nextKind = kinds[GameRandom.Range(0, kinds.Count)];
        if (nextKind == Itself)
            nextKind = InPlaceOfItself;
        InitCallData(nextKind, Most, int.MaxValue, 1, 0, Range);
    }
}
