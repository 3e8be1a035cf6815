using Qel.Util;

namespace Game.Battle;

/// <summary>The plant of the tutorial: shoots once it may.</summary>
public sealed class AI3004() : Script(s => GameLogic.Hold.Guide.GetFlowerAttack() ? [s.Wait(200, 400), s.Attack(), s.Wait(100, 300)] : []);

/// <summary>Calls smaller monsters, a few at a time.</summary>
public sealed class AI3008 : WordedScript
{
    private const int Minion = 3002, Chance = 50;

    protected override void OnInitOnce()
    {
        InitCallData(Minion, 5, int.MaxValue, 1, 1, 2);
        IsCanRotate = true;
        bReRandom = true;
    }

    protected override void OnInit()
    {
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(Minion))
            AddActionAddCall(Minion, Say.Weapon());
    }
}

/// <summary>Strengthens its comrades before it attacks.</summary>
public class AI3013 : WordedScript
{
    private const int Buff = 4004;
    private const float Delay = 0.82f, Range = 6;

    protected override void OnInit()
    {
        IsCanRotate = true;
        Add(Say.Wait(600, 1000), Say.Wander(800, 2000), Say.Wait(500, 700), Say.Do(_ => StrengthenOthers()), Say.Attack());
    }

    private void StrengthenOthers() => After(Delay, () =>
    {
        foreach (var comrade in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, Range, true))
            if (comrade.ClassID is not (3013 or 5060) && comrade != GameLogic.Self)
                GameLogic.SendBuff(comrade, m_Entity, Buff, 1, 0);
    });
}

/// <summary>Turns all the time.</summary>
public class AI3018() : Script(s => [s.Wander(600), s.Attack(), s.Wait(1000, 1500), s.Wait(5000, 6000)])
{
    private const float Turn = 36; // degrees a second

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (GetIsAlive())
            m_Entity.Transform.LocalRotation = Angles.ToRotation(new(0, m_Entity.Transform.LocalEulerAngles.Y + Turn * Updater.delta, 0));
    }
}

/// <summary>Digs its way to another place, comes near and strikes.</summary>
public sealed class AI3028()
    : AIGroundBase(s => [s.Move(m => new AIMove1026(m, 5)), s.Wait(1000), s.Approach(10), s.Attack(), s.Wait(2000)], again: true);

/// <summary>Comes out of the ground beside the hero and strikes.</summary>
public sealed class AI3029() : AIGroundBase(s => [s.Move(m => new AIMove1027(m, 2)), s.Seq(s.Attack(), s.Wait(300, 600))]);

/// <summary>The slime that knows something more.</summary>
public sealed class AI3079 : AI3001
{
    protected override void OnInitOnce() => m_Entity.AddSkill(1100014);
}

/// <summary>Stands still: for rows that name no class, or one that does not exist.</summary>
public sealed class AIAction() : Script(_ => []);

/// <summary>The hero on a page: walks about.</summary>
public sealed class AIUIHeroAction()
    : Script(s => [s.Wait(500, 1000), s.Move(m => new AIMove1022(m, 2, 2)), s.Wait(500, 1000), s.Wander(100, 500)]);
