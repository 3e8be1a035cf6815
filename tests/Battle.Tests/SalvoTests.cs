using System.Globalization;
using System.Numerics;
using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Compares what each weapon fires with salvos.txt, which explains itself.</summary>
public sealed class SalvoTests : BattleTest
{
    private const int Monster = 3003;

    /// <summary>Each step of a weapon takes a frame or two.</summary>
    private const float LateBy = 0.07f;

    /// <summary>So many seconds a weapon is watched that nobody has written down.</summary>
    private const float Unknown = 3;

    private static readonly Vector3 left = new(-4, 0, 0), right = new(4, 0, 0);

    private static readonly ILookup<int, Salvo[]> written = Read();

    private readonly EntityBase hero;
    private EntityBase monster;

    public SalvoTests()
    {
        hero = Ground.AddHero(right.X, 0);
        hero.ChangeWeapon(NoWeapon);
        hero.m_EntityData.attribute.Excute("HPMax", 1_000_000_000);
        monster = AddMonster();
        Run(60);
    }

    [Fact]
    public void Every_weapon_fires_its_own_salvos()
    {
        var wrong = new List<string>();
        foreach (var id in Family<WeaponBase>.Names.Select(static name => int.Parse(name.AsSpan("Weapon".Length))).Order())
        {
            var seen = Fire(id);
            if (!written[id].Any(salvos => Fits(salvos, seen)))
                wrong.Add($"{(written.Contains(id) ? $"Weapon{id} fires otherwise than salvos.txt says:" : $"Weapon{id} has no line in salvos.txt. If it is to fire so, add:")}\n{Line(id, seen)}");
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>What was seen, as salvos.txt would say it.</summary>
    private static string Line(int id, List<(float Gap, List<Seen> Bullets)> seen)
    {
        var cells = new List<(string Text, int Times)>();
        foreach (var text in seen.Select(static salvo => $"{salvo.Gap:0.##}: {string.Join(' ', salvo.Bullets)}"))
            if (cells.Count > 0 && cells[^1].Text == text)
                cells[^1] = (text, cells[^1].Times + 1);
            else
                cells.Add((text, 1));
        return $"{id}\t{string.Join('\t', cells.Select(static cell => cell.Times == 1 ? cell.Text : $"{cell.Text} x{cell.Times}"))}";
    }

    private EntityBase AddMonster()
    {
        var added = Ground.Add(Monster, left.X, 0)!;
        added.m_EntityData.attribute.Excute("HPMax", 1_000_000_000);
        ((EntityCallBase)added).m_AIBase!.ActionClear();
        return added;
    }

    /// <summary>One attack, and all that comes of it.</summary>
    private List<(float Gap, List<Seen> Bullets)> Fire(int id)
    {
        // Some weapons kill outright, and so does what they leave, for a moment.
        if (!monster.Exists() || monster.GetIsDead())
        {
            Run(60);
            monster = AddMonster();
        }

        var weapon = WeaponBase.Create($"Weapon{id}")!;
        // Companions fight at the hero's side.
        var (shooter, target) = weapon is LockOnWeapon or BarrageWeapon ? (hero, monster) : (monster, hero);
        hero.m_HatredTarget = monster;
        monster.m_HatredTarget = hero;
        hero.SetPosition(right);
        monster.SetPosition(left);
        hero.m_AttackCtrl!.SetRotate(270);
        monster.m_AttackCtrl!.SetRotate(90);
        Run(2);
        var row = LocalModelManager.Instance.Weapon_weapon.GetBeanById(id)?.WeaponID ?? 1000;
        weapon.Init(shooter, row);
        weapon.SetTarget(target);
        var seen = new List<(float, List<Seen>)>();
        var last = GameLogic.GetBulletID();
        var since = 0;
        var first = GameTime.FrameCount;
        var ownBullets = written[id].SelectMany(static salvos => salvos).SelectMany(static salvo => salvo.Shots)
            .Select(shot => shot.Bullet ?? weapon.m_Data!.BulletID).ToHashSet();
        weapon.Attack();
        for (var left = (int)((written[id].Select(static salvos => salvos.Sum(static salvo => salvo.To + LateBy))
            .DefaultIfEmpty(Unknown).Max()
            + 0.3f) / GameTime.FrameSeconds); left > 0; left--)
        {
            var bullets = Bullets().Where(bullet => bullet.bulletids > last).OrderBy(static bullet => bullet.bulletids).ToList();
            last = bullets.Count > 0 ? bullets[^1].bulletids : last;
            bullets.RemoveAll(bullet =>
                written.Contains(id) && !ownBullets.Contains(bullet.BulletID) && !ownBullets.Contains(bullet.WeaponID));
            if (bullets.Count > 0)
            {
                seen.Add((since * GameTime.FrameSeconds, [.. bullets.Select(bullet => new Seen(bullet, shooter, target, weapon.m_Data!))]));
                since = 0;
            }

            Run(1);
            since++;
        }

        weapon.UnInstall();
        GameLogic.Release.Bullet.BulletCleanUp();
        return seen;
    }

    private static IEnumerable<BulletBase> Bullets() => Enumerable.Range(0, GameNode.m_PoolParent.ChildCount)
        .Select(static i => GameNode.m_PoolParent.GetChild(i).SceneObject.GetComponent<BulletBase>()).OfType<BulletBase>()
        .Where(static bullet => bullet.GetInit());

    private static bool Fits(Salvo[] expected, List<(float Gap, List<Seen> Bullets)> seen) => expected.Length == seen.Count
        && expected.Zip(seen).All(static pair => pair.Second.Gap >= pair.First.From - GameTime.FrameSeconds - 0.001f
            && pair.Second.Gap <= pair.First.To + LateBy
            && pair.Second.Bullets.Count <= pair.First.Shots.Length
            && pair.Second.Bullets.Count >= pair.First.Shots.Count(static shot => !shot.MayMiss)
            && pair.First.Shots.Zip(pair.Second.Bullets).All(static shot => shot.First.Fits(shot.Second)));

    private static ILookup<int, Salvo[]> Read() =>
        (from line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "salvos.txt"))
         where line is not ("" or ['#', ..])
         let cells = line.Split('\t')
         from id in cells[0].Split(' ')
         select (Id: int.Parse(id),
             Salvos: cells[1..].SelectMany(Salvo.Read).ToArray())).ToLookup(static entry => entry.Id, static entry => entry.Salvos);

    private static (float From, float To) Range(string text)
    {
        var ends = text.Split("..");
        return (float.Parse(ends[0], CultureInfo.InvariantCulture), float.Parse(ends[^1], CultureInfo.InvariantCulture));
    }

    /// <summary>Bullets of one moment.</summary>
    private sealed record Salvo(float From, float To, Shot[] Shots)
    {
        public static IEnumerable<Salvo> Read(string cell)
        {
            var times = 1;
            var parts = cell.Split(' ');
            if (parts[^1] is ['x', .. var count])
            {
                times = int.Parse(count);
                parts = parts[..^1];
            }
            var (from, to) = Range(parts[0].TrimEnd(':'));
            return Enumerable.Repeat(new Salvo(from, to, [.. parts[1..].Select(Shot.Read)]), times);
        }
    }

    private sealed record Shot(float From, float To, bool InRoom, float Near, int? Bullet, bool MayMiss)
    {
        public static Shot Read(string text)
        {
            var mayMiss = text.EndsWith('?');
            var (rest, bullet) = text.TrimEnd('?').Split('#') is [var before, var id]
                ? (before, int.Parse(id))
                : (text.TrimEnd('?'), (int?)null);
            var (heading, near) = rest.Split('~') is [var direction, var size]
                ? (direction, float.Parse(size, CultureInfo.InvariantCulture))
                : (rest, float.MaxValue);
            var (from, to) = Range(heading.TrimStart('='));
            return new(from, to, heading.StartsWith('='), near, bullet, mayMiss);
        }

        public bool Fits(Seen bullet) =>
            MathF.Abs(Angles.Between((From + To) / 2, InRoom ? bullet.Heading : bullet.Turn)) <= (To - From) / 2 + bullet.Spread + 0.5f
                && bullet.Beside <= Near + 0.1f;
    }

    /// <param name="Turn">Its heading, seen from where its shooter looks.</param>
    /// <param name="Other">The weapon of its own that it belongs to, if it is not the one that fires.</param>
    private sealed record Seen(float Heading, float Turn, float Beside, float Spread, int? Other)
    {
        public Seen(BulletBase bullet, EntityBase shooter, EntityBase target, Weapon_weapon by) : this(
            bullet.bulletAngle, Angles.Between(shooter.eulerAngles.Y, bullet.bulletAngle),
            Far(bullet.Transform.Position - target.position), by.RandomAngle,
            bullet.WeaponID == by.WeaponID ? null : bullet.WeaponID)
        {
        }

        public override string ToString() => $"{MathF.Round(Turn, 1)}{(Other is { } weapon ? $"#{weapon}" : "")}";

        private static float Far(Vector3 offset) => Math.Max(Math.Abs(offset.X), Math.Abs(offset.Z));
    }
}
