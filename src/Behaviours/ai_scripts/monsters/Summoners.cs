using System.Numerics;

namespace Game.Battle;

/// <summary>Calls others now and then, a few at a time.</summary>
/// <param name="callid">Whom.</param>
public class AI3052(int callid = 3002) : AIBase
{
    private const int Chance = 30, Most = 3, Range = 5;

    protected override void OnInitOnce()
    {
        (IsCanRotate, bReRandom) = (true, true);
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
/// <param name="callid">Whom.</param>
/// <param name="callcount">How many at a time.</param>
public abstract class AITowerCallBase(int callid, int callcount) : WordedScript
{
    private const int Round = 6000, Orb = 10007030, Tries = 20;
    private const float Flight = 0.25f, Rises = 1, Apart = 2;

    protected override void OnInitOnce() => InitCallData(callid, callcount, int.MaxValue, callcount, 0, 0);

    protected override void OnInit()
    {
        var wait = GameLogic.Random(500, 1500);
        AddAction(Say.Wait(wait));
        AddAction(Say.Do(_ => Wave()));
        AddAction(Say.Wait(Round - wait));
    }

    private void Wave()
    {
        for (var i = 0; i < callcount; i++)
        {
            var (quarter, place) = (i % 4, default(Vector3));
            Later.Get().Wait(Flight * i).Call(() => Throw(place = FindPlace(quarter))).Wait(Rises).Call(() =>
            {
                if (GetIsAlive() && GetCanCall(callid))
                    CallOne(callid, place);
            });
        }
    }

    private Vector3 FindPlace(int quarter)
    {
        var place = GameLogic.Release.MapCreatorCtrl.RandomPosition(quarter);
        for (var draw = 1; draw < Tries && Vector3.Distance(place, m_Entity.position) < Apart; draw++)
            place = GameLogic.Release.MapCreatorCtrl.RandomPosition(quarter);
        return place;
    }

    private void Throw(Vector3 place)
    {
        var from = m_Entity.position;
        if (GetIsAlive() && GameLogic.PlayEffect(Orb, from) is { } orb)
            Later.Get().Change(Flight, part => orb.Transform.Position = Vector3.Lerp(from, place, part));
    }
}

public sealed class AI3057() : AITowerCallBase(3107, 1);
public sealed class AI3108() : AITowerCallBase(3109, 1);
public sealed class AI3110() : AITowerCallBase(3111, 1);
