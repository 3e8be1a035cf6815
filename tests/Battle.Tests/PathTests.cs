using System.Globalization;
using System.Numerics;
using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Flies each bullet of bullets.txt, and compares where it is.</summary>
public sealed class PathTests : BattleTest
{
    private const int Weapon = 1000, Arrow = 1001;
    private const float Frame = 1 / 60f, Near = 0.15f;

    private readonly EntityHero hero;
    private readonly EntityBase target;

    public PathTests()
    {
        hero = Ground.AddHero();
        hero.m_AttackCtrl!.SetCanAttack(false);
        target = Ground.Add(3003, 3, 3)!;
        hero.m_EntityData.Modify_Invincible(true);
        target.m_EntityData.Modify_Invincible(true);
        Run(2);
        var row = LocalModelManager.Instance.Weapon_weapon.GetBeanById(Weapon)!;
        row.Speed = 4;
        row.Distance = 6;
        row.AliveTime = 0;
        row.DeadDelay = 0;
        row.RotateSpeed = 0;
        row.bCache = false;
    }

    [Fact]
    public void Each_bullet_is_where_it_should_be()
    {
        using var file = new StreamReader(typeof(PathTests).Assembly.GetManifestResourceStream("bullets.txt")!);
        var wrong = new List<string>();
        while (file.ReadLine() is { } line)
            if (line[0] != '#' && line.Split('\t') is [var names, var how, .. var places])
                foreach (var name in names.Split(' '))
                    wrong.AddRange(Fly(name, how, places));
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    private IEnumerable<string> Fly(string name, string how, string[] points)
    {
        var bullet = Fire(name, how);
        var frames = 0;
        foreach (var point in points)
        {
            var parts = point.Split(' ');
            if (parts[0] == "end")
            {
                for (; bullet.GetInit() && frames < 600; frames++)
                    Run(1);
                if (MathF.Abs(frames * Frame - Number(parts[1])) > 2.5f * Frame)
                    yield return $"{name}: ends after {frames * Frame:0.##} s, not {parts[1]}";
                yield break;
            }

            for (; frames < Number(parts[0]) / Frame - 0.5f; frames++)
                Run(1);
            if (!IsThere(bullet, parts[1]))
                yield return $"{name}: after {parts[0]} s at {bullet.Transform.Position:0.##} @{bullet.Transform.EulerAngles.Y:0.##}{(bullet.GetInit() ? "" : ", ended")}, not {parts[1]}";
        }

        bullet.DeInit();
    }

    private BulletBase Fire(string name, string how)
    {
        var sceneObject = new SceneObject(name);
        var bullet = (BulletBase)sceneObject.AddComponent(name)!;
        bullet.InitAwake();
        sceneObject.Transform.Position = new(0, 1, 0);
        bullet.Init(hero, Weapon, Arrow);
        bullet.SetBulletAttribute(bullet.GetNewTransmit(hero, Weapon, onlyAttack: true));
        if (how == "far")
            bullet.Distance = -1;
        if (how.StartsWith("at", StringComparison.Ordinal))
            target.SetPosition(new(3, 0, 3));
        if (how.StartsWith("way", StringComparison.Ordinal))
        {
            bullet.SetBallisiicType(2);
            bullet.SetPosFromTarget(Number(how[4..]));
        }

        return bullet;
    }

    private static bool IsThere(BulletBase bullet, string point)
    {
        if (point[0] == '@')
            return MathF.Abs(Angles.Between(bullet.Transform.EulerAngles.Y, Number(point[1..]))) < 1;
        var at = bullet.Transform.Position;
        var wanted = point.Split(',').Select(Number).ToArray();
        return bullet.GetInit() && Vector3.Distance(at, new(wanted[0], wanted.Length > 2 ? wanted[2] : at.Y, wanted[1])) < Near;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
