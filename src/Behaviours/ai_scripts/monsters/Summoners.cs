using System.Numerics;

namespace Game.Battle;

/// <summary>Calls others now and then, a few at a time.</summary>
/// <param name="callid">Whom.</param>
public class AI3052([IdOf("Character_Char")] int callid = 3002) : AIBase
{
    private const int Chance = 30, Most = 3, Range = 5;

    protected override void OnInitOnce()
    {
        IsCanRotate = true;
        bReRandom = true;
        InitCallData(callid, Most, int.MaxValue, 1, 0, Range);
    }

    protected override void OnInit()
    {
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(callid))
            AddActionAddCall(callid, m_Entity.m_Data?.WeaponID ?? 0, useNewCall: true);
    }
}

public sealed class AI3146() : AI3052(3145);

/// <summary>Wanders once or twice, then calls others as often as not.</summary>
public sealed class AI3100 : WordedScript
{
    private const int callid = 3002, Chance = 50, Bullet = 1081;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        InitCallData(callid, 3, int.MaxValue, 1, 1, 10);
    }

    protected override void OnInit()
    {
        foreach (var walk in Say.Times(GameLogic.Random(1, 3), () => Say.Wander(500, 1000)))
            AddAction(walk);
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(callid))
            AddActionAddCall(callid, Bullet);
    }
}

/// <summary>Throws orbs all over the room; a monster rises where each of them comes down.</summary>
/// <param name="callids">Whom.</param>
public abstract class OrbCaller(params int[] callids) : WordedScript
{
    private const int Orb = 10007030, Tries = 20;
    private const float Flight = 0.25f, Rises = 1, Apart = 2;

    protected override void OnInitOnce()
    {
        foreach (var (callid, count) in callids.CountBy(static id => id))
            InitCallData(callid, count, int.MaxValue, count, 0, 0);
    }

    protected void Wave()
    {
        for (var i = 0; i < callids.Length; i++)
        {
            var callid = callids[i];
            var quarter = i % 4;
            var position = default(Vector3);
            Later.Get().Wait(Flight * i).Call(() => Throw(position = FindPlace(quarter))).Wait(Rises).Call(() =>
            {
                if (GetIsAlive() && GetCanCall(callid))
                    CallOne(callid, position);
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

/// <summary>A tower that does so every six seconds.</summary>
/// <param name="callid">Whom.</param>
/// <param name="callcount">How many at a time.</param>
public abstract class AITowerCallBase(int callid, int callcount) : OrbCaller([.. Enumerable.Repeat(callid, callcount)])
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
/// Calls monsters of the kinds that can be called in this run, three at a
/// time, and never the same kind twice in a row while one of it lives.
/// </summary>
public sealed class AI3223 : WordedScript
{
    private const int Most = 3, Itself = 3223, startid = 3215, Range = 5;

    private readonly List<int> callList = [];
    [IdOf("Character_Char")] private int callid;

    protected override void OnInitOnce()
    {
        IsCanRotate = true;
        bReRandom = true;
        ChangeCallID();
    }

    protected override void OnInit()
    {
        if (GetCanCall(callid) && GetAllAliveCount() < Most)
        {
            if (GetAliveCount(callid) == 1)
                ChangeCallID();
            AddActionAddCall(callid, Say.Weapon(), useNewCall: true);
            if (!callList.Contains(callid))
                callList.Add(callid);
        }

        Add(Say.Wander(2000, 4000));
    }

    private void ChangeCallID()
    {
        var mapCallIds = GameLogic.Hold.BattleData.GetMapCallIds();
        callid = mapCallIds[GameRandom.Range(0, mapCallIds.Count)] is not Itself and var other ? other : startid;
        InitCallData(callid, Most, int.MaxValue, 1, 0, Range);
    }

    private int GetAllAliveCount() => callList.Sum(GetAliveCount);
}
