using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>What enemies show before they strike.</summary>
public sealed class AimTests : BattleTest
{
    private const int Second = 60;

    /// <summary>With a weapon, by a script that stands still, by one that walks on, with jets of fire, and out of a wall.</summary>
    [Theory]
    [InlineData(3007, 3)]
    [InlineData(3049, 10)]
    [InlineData(3067, 4)]
    [InlineData(3012, 4)]
    [InlineData(3332, 3)]
    public void Enemies_shoot_where_their_arrows_have_pointed(int monster, int shotCount)
    {
        Ground.AddHero().ChangeWeapon(NoWeapon);
        var enemy = Ground.Add(monster, 0, 3)!;
        var log = new ShotLog();
        float[] arrows = [];
        for (var frame = 0; frame < 20 * Second && log.Shots is []; frame++)
        {
            arrows = Arrows();
            Run(1);
            log.Follow();
        }

        Assert.Equal(shotCount, log.Shots.Count);
        Assert.Equal(shotCount, arrows.Length);
        Assert.All(log.Shots, shot => Assert.Contains(arrows, arrow => MathF.Abs(MathF.IEEERemainder(arrow - shot.Heading, 360)) < 5));
        Assert.Empty(Arrows());
    }

    [Theory]
    [InlineData(Turret, false)]
    [InlineData(3049, true)]
    public void Who_is_stunned_or_afraid_aims_no_longer(int monster, bool isAfraid)
    {
        const int Fear = 1071;
        Ground.AddHero().ChangeWeapon(NoWeapon);
        var enemy = Ground.Add(monster, 0, 3)!;
        for (var frame = 0; frame < 20 * Second && Arrows() is []; frame++)
            Run(1);
        Assert.NotEmpty(Arrows());
        if (isAfraid)
            GameLogic.SendBuff(enemy, Fear);
        else
            enemy.m_EntityData.UpdateDizzy(1);
        Run(2);
        Assert.Empty(Arrows());
    }

    private static float[] Arrows() =>
    [
        .. Singletons.Get<Engine.Scene>().Objects.Where(static thing => thing.ActiveInHierarchy && thing.Name == AimSigns.ShotSign)
            .Select(static arrow => arrow.Transform.EulerAngles.Y),
    ];
}
