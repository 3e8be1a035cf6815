namespace Game.Battle;

/// <summary>The plant of the tutorial: shoots once it may.</summary>
public sealed class AI3004() : Script(s => GameLogic.Hold.Guide.GetFlowerAttack() ? [s.Wait(200, 400), s.Attack(), s.Wait(100, 300)] : []);

/// <summary>Calls smaller monsters, a few at a time.</summary>
public sealed class AI3008 : WordedScript
{
    private const int Minion = 3002, Chance = 50;

    protected override void OnInitOnce()
    {
        InitCallData(Minion, maxAlive: 5, count: int.MaxValue, countPerCall: 1, minRadius: 1, maxRadius: 2);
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
    private const int StrengthBuff = 4004;
    private const float BuffDelaySeconds = 0.82f, BuffRange = 6;

    protected override void OnInit()
    {
        IsCanRotate = true;
        Add(Say.Wait(600, 1000), Say.Wander(800, 2000), Say.Wait(500, 700), Say.Do(_ => StrengthenOthers()), Say.Attack());
    }

    /// <summary>Those who give such a buff themselves get none.</summary>
    private void StrengthenOthers() => After(BuffDelaySeconds, () =>
    {
        foreach (var comrade in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, BuffRange, sameTeam: true))
            if (comrade.ClassID is not (3013 or 5060) && comrade != GameLogic.Self)
                GameLogic.SendBuff(comrade, m_Entity, StrengthBuff);
    });
}

/// <summary>Turns on the spot all the time, whatever else it does.</summary>
public class AI3018() : Script(s => [s.Wander(600), s.Attack(), s.Wait(1000, 1500), s.Wait(5000, 6000)])
{
    private const float DegreesPerSecond = 36;

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (GetIsAlive())
        {
            var angle = m_Entity.Transform.LocalEulerAngles.Y + DegreesPerSecond * delta;
            m_Entity.Transform.LocalRotation = Angles.ToRotation(new(0, angle, 0));
        }
    }
}

/// <summary>Digs its way to another place, comes near and strikes.</summary>
public sealed class AI3028()
    : AIGroundBase(s => [s.Move(m => new AIMove1026(m, range: 5)), s.Wait(1000), s.Approach(10), s.Attack(), s.Wait(2000)], rerolls: true);

/// <summary>Comes out of the ground beside the hero and strikes.</summary>
public sealed class AI3029() : AIGroundBase(s => [s.Move(m => new AIMove1027(m, range: 2)), s.Seq(s.Attack(), s.Wait(300, 600))]);

/// <summary>The slime with a skill of its own.</summary>
public sealed class AI3079 : AI3001
{
    protected override void OnInitOnce() => m_Entity.AddSkill(1100014);
}

/// <summary>Stands still: for rows that name no class, or one that does not exist.</summary>
public sealed class AIAction() : Script(_ => []);

/// <summary>The hero on a page: walks about.</summary>
public sealed class AIUIHeroAction()
    : Script(s => [s.Wait(500, 1000), s.Move(m => new AIMove1022(m, range: 2, maxSeconds: 2)), s.Wait(500, 1000), s.Wander(100, 500)]);
