using ClientLogic;
using ClientLogic.Data;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Benchmarks;

/// <summary>
/// How much better a hero with one more skill fights, and how much longer he lives: three rooms, a minute in all, with enemies who stand
/// and walk, fall and are replaced. He takes a few steps now and then, is hit now and then, and is full of life in the first room, tired in
/// the second, and almost dead in the last, where a boss could be.
/// </summary>
public static class SkillBench
{
    /// <summary>Measures some skills in a process of its own.</summary>
    public const string Part = "skill-part";

    private const int Standing = 3003, Walking = 3001, Foes = 5, Seeds = 12, Second = 60, Room = 20 * Second;

    /// <summary>Where enemies come.</summary>
    private const int Width = 9, Depth = 9;

    /// <summary>Of so few, one is needed; longer lists only keep a skill from coming too early.</summary>
    private const int Few = 2;

    /// <summary>Frames from one walk to the next, and of a walk, and from one hit that the hero takes to the next.</summary>
    private const int Rest = 150, Walk = 36, Spared = 600;

    /// <summary>What a hit takes of his life. As many come in a chapter.</summary>
    private const float Hit = 0.05f;

    /// <summary>What one pick should bring, by quality: a skill of its own, and one that improves others. A third more or less is fine.</summary>
    private static readonly int[][] wanted = [[10, 15, 22], [7, 11, 16]];

    /// <summary>What no minute on open ground can show, and whose worth it is.</summary>
    private static readonly (string Reason, int[] Skills)[] elsewhere =
    [
        ("shows where he can walk", [1000022, 1007, 1008, 1075, 1000507]),
        ("shows in dodges", [1002, 1004, 2001]),
        ("shows in enemies that come later", [1000026, 1013, 1022, 1032, 1047, 1048, 1056, 1077, 1079, 1000317, 1000502, 1000506]),
        ("shows in shots that miss him", [1015, 1031, 1053, 1059, 1000811, 1000210, 1000911]),
        ("shows in shots from the front", [1063]),
        ("shows in who comes close", [1014, 1045, 1055, 1080, 1058, 1000013, 1000304, 1000315, 1000613, 1001101, 1001104, 1001106, 1001107, 1001108]),
        ("shows in long walks", [1000921]),
        ("shows in bosses, who are long weak", [1000209, 1000809]),
        ("shows between fights", [1054, 1000311, 1000410, 1000812]),
        ("lasts a run, and a minute is a fifth of it", [1005, 1038, 1039, 1050, 1051, 1000305, 1000308]),
        ("shows when he is hit more often", [1000603]),
        ("shows when the same enemy strikes again", [1066, 1000501, 1000504, 1000813]),
        ("carries a build of its own", [1000206, 1000600, 1000605, 1000606, 1001105]),
        ("needs fire, rain and poison together", [1000508, 1000510, 1000802, 1000804]),
    ];

    private static readonly float[] moods = [1, 0.6f, 0.25f];

    private static readonly Dictionary<string, Fight> before = [];

    /// <param name="only">Skills by number; all that gods teach when there is none.</param>
    public static void Run(int[] only)
    {
        Begin(1);
        int[] skills = only.Length > 0 ? only : [.. LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(static row => row.SkillType is (>= 1 and <= 6) or 12 or 17).Select(static row => row.SkillID)];
        Console.WriteLine("damage   life  together  wanted  skill");
        // Those that build on the same skill are held against the same hero, whom one process measures once.
        var parts = skills.Select(static (id, i) => (Id: id, Part: (First(id) is [] ? i : First(id).Sum()) % ChapterBench.Processes)).ToLookup(static skill => skill.Part, static skill => $"{skill.Id}");
        Parallel.ForEach(parts, part =>
        {
            using var process = Again.Start([Part, .. part]);
            while (process.StandardOutput.ReadLine() is { } line)
                Console.WriteLine(line);
        });
    }

    public static void Measure(IEnumerable<int> skills)
    {
        Begin(1);
        foreach (var skill in skills)
        {
            var (row, first) = (LocalModelManager.Instance.Skill_skill.GetBeanById(skill)!, First(skill));
            var weapon = Outfit.WeaponFor([.. first, skill]);
            var key = $"{weapon?.ItemID} {string.Join(' ', first)}";
            if (!before.TryGetValue(key, out var plain))
                before[key] = plain = PlayAll(weapon, first);
            var with = PlayAll(weapon, [.. first, skill]);
            var (damage, life) = (with.Damage / plain.Damage, plain.Lost / Math.Max(with.Lost, plain.Lost / 4));
            var (together, best) = (100 * damage * life - 100, wanted[first.Length > 0 ? 1 : 0][Math.Clamp(row.Quality, 1, 3) - 1]);
            Console.WriteLine($"{100 * damage - 100,4:F0} % {100 * life - 100,4:F0} %    {together,4:F0} %   {best,3} %  {skill} {row.SkillName}{Judge(skill, together, best)}");
        }
    }

    private static string Judge(int skill, double percent, int best) =>
        percent * 3 <= best * 4 && percent * 3 >= best * 2 ? ""
        : Array.Find(elsewhere, one => one.Skills.Contains(skill)) is { Reason: { } reason } ? $"  ({(percent > best ? "above" : "below")}: {reason})"
        : percent > best ? "  ABOVE" : "  BELOW";

    /// <summary>What a skill builds on comes before it, and does not count for it.</summary>
    private static int[] First(int skill)
    {
        var row = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)!;
        return [.. row.PrevSkills, .. row.PrevSkills2.Length <= Few ? row.PrevSkills2.Take(1) : []];
    }

    private static Fight PlayAll(DItem? weapon, int[] skills) => Enumerable.Range(1, Seeds).Select(seed => Play(seed, weapon, skills)).Aggregate(static (sum, fight) => new(sum.Damage + fight.Damage, sum.Lost + fight.Lost));

    private static Fight Play(int seed, DItem? weapon, int[] skills)
    {
        var ground = Begin(seed);
        if (weapon is not null)
            LocalSave.Instance.mEquip.equipsuit_box.Add(weapon, 0);
        var hero = ground.AddHero(0, -3);
        var (life, hit) = (hero.m_EntityData, (float)hero.m_EntityData.MaxHP * Hit);
        var attack = life.GetAttackBase();
        // Natural hits never come through, so that all heroes take the same.
        GameLogic.SetPauseDmg(true);
        foreach (var skill in skills)
        {
            Outfit.Lend(skill);
            Outfit.Train(hero, skill);
            hero.AddSkillInternal(skill, 1);
        }

        var foes = Enumerable.Range(0, Foes).Select(i => new Foe(ground, attack, i, seed % Seeds)).ToList();
        var (damage, lost) = (0d, 0d);
        for (var frame = 0; frame < moods.Length * Room; frame++)
        {
            if (frame % Room == 0)
                Enter(hero, frame / Room + 1);
            if (frame % Rest == 0)
                Steer(hero, frame / Rest % 2 == 0 ? 90 : -90);
            else if (frame % Rest == Walk)
                hero.m_MoveCtrl!.OnMoveEnd(new() { name = ConstString.MoveJoy }, false);
            if (frame % Second == 0)
            {
                life.CurrentHP = (long)(life.MaxHP * moods[frame / Room]);
                hero.OnChangeHPAction?.Invoke(life.CurrentHP, life.MaxHP, life.GetHPPercent(), 0);
            }

            var had = life.GetHPPercent();
            if (frame % Spared == Spared - 1)
            {
                var by = foes.First(static foe => foe.IsThere);
                Hurt(hero, by.Entity!, (long)(hit * by.Strength), frame / Spared % 2 == 0);
                lost += Math.Max(0, had - life.GetHPPercent());
                had = life.GetHPPercent();
            }

            Singletons.Get<GameLoop>().Frame();
            damage += foes.Sum(foe => foe.Live(frame));
            lost += had - life.GetHPPercent();
        }

        return new(damage, lost);
    }

    /// <summary>By a shot or by running into somebody.</summary>
    private static void Hurt(EntityHero hero, EntityBase by, long hit, bool shot)
    {
        GameLogic.SetPauseDmg(false);
        if (shot)
            GameLogic.SendHit_Bullet(hero, by, -hit, HitType.Normal, null, 0);
        else
            GameLogic.SendHit_Body(hero, by, -hit);
        GameLogic.SetPauseDmg(true);
    }

    private static void Enter(EntityHero hero, int number)
    {
        var room = new RoomGenerateBase.Room();
        room.SetRoomID(number);
        if (number == moods.Length)
            hero.OnInBossRoom?.Invoke();
        GameLogic.KillSequences();
        GameLogic.Release.Mode.GotoNextRoom(room);
        hero.OnGotoNextRoom();
        GameLogic.Release.MapEffect.Clear();
    }

    /// <summary>Pushes his stick that way.</summary>
    internal static void Steer(EntityHero hero, float angle)
    {
        var stick = new JoyData { name = ConstString.MoveJoy, action = AnimationCtrlBase.Run, length = 80 };
        stick.UpdateDirectionByAngle(angle);
        hero.m_MoveCtrl!.OnMoveStart(stick, false);
        hero.m_MoveCtrl.OnMoving(stick, false);
    }

    /// <summary>Brings the tables and an empty ground.</summary>
    private static SparringGround Begin(int seed)
    {
        Singletons.Reset();
        Desktop.Catalogues.Register();
        Singletons.Get<LogBook>().Console = LogLevel.Error + 1;
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            Singletons.Get<GameLoop>().Frame();
        LocalSave.Instance.BattleIn_Init();
        return SparringGround.Open(seed, isHunting: true);
    }

    private readonly record struct Fight(double Damage, double Lost);

    /// <summary>
    /// An enemy that falls when its time is over, by the hero's hand, and not before, however hard it is hit: so each bit of damage
    /// counts as much as any other. The next one comes a little later, so that what the last one left behind does not meet it at once.
    /// </summary>
    private sealed class Foe(SparringGround ground, long attack, int place, int seed)
    {
        /// <summary>Frames that it lives: all together, one falls every four seconds.</summary>
        private const int Time = 19 * Second;

        /// <summary>Hits of the hero that it seems to stand, for who strikes down the weak.</summary>
        private const int Toughness = 7;

        /// <summary>What it has of them in truth.</summary>
        private const int Plenty = 100000;

        /// <summary>Any attack, to see what weakens it.</summary>
        private const int Stake = 1000;

        /// <summary>Turns by which the next place is always far from all before.</summary>
        private const float Silver = 0.754878f, Bronze = 0.569840f;

        // The first ones are as old as they would be in the middle of a fight.
        private int ends = (place + 1) * Time / Foes, count;
        private long left, usual;

        public EntityBase? Entity { get; private set; }

        public bool IsThere => Entity.Exists() && !Entity.GetIsDead();

        /// <summary>How hard it hits, 1 for as hard as it came.</summary>
        public float Strength => (float)Entity!.m_EntityData.GetAttack(Stake) / usual;

        /// <summary>One frame of its life; answers how hard it was hit.</summary>
        public double Live(int frame)
        {
            var share = Math.Max(0f, ends - frame) / Time;
            if (IsThere)
            {
                var data = Entity!.m_EntityData;
                double hurt = left - data.CurrentHP;
                data.CurrentHP = left = 1 + (long)(share * attack * Plenty);
                if (frame >= ends)
                    GameLogic.SendHit_Skill(Entity, GameLogic.Self, -attack * Plenty, 0, 0);
                return hurt;
            }

            // Who was struck down before his time has lost the rest at once.
            var rest = left > 0 ? share * Toughness * attack : 0;
            if (left > 0)
                ends = frame + Second + Time;
            left = 0;
            if (frame >= ends - Time)
                Come();
            return rest;
        }

        private void Come()
        {
            var turn = place + Foes * (seed + Seeds * count++);
            Entity = ground.Add(place % 2 == 0 ? Standing : Walking, Share(turn, Silver) * Width - Width / 2f, Share(turn, Bronze) * Depth - 2)!;
            // Who was called drops nothing, and no heart heals one hero but not the other.
            Entity.bCall = true;
            Entity.m_EntityData.MaxHP = Entity.m_EntityData.CurrentHP = left = attack * Plenty;
            usual = Entity.m_EntityData.GetAttack(Stake);
        }

        private static float Share(int turn, float way) => turn * way % 1;
    }
}
