using System.Numerics;
using System.Reflection;
using ClientLogic;
using ClientLogic.Data;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Trials;

/// <summary>What a hero with some skills did and felt in a minute.</summary>
public sealed class SkillFight
{
    /// <summary>What two fights differ by when a skill did nothing but draw a number, and what even then stays the same.</summary>
    public const double Chance = 0.04, Steady = 0.002;

    public double Damage, Lost, Healed;

    /// <summary>Averages: how fast he is, how fast enemies are (who is held is not), and how hard they hit.</summary>
    public double Pace, FoePace, FoeStrength;

    /// <summary>How much damage each kind of hit has dealt.</summary>
    public Dictionary<string, double> Sources { get; } = [];

    /// <summary>How hard the hits of each kind were that were not critical. What hurts in steps comes to as much only in the end.</summary>
    public Dictionary<string, HashSet<long>> Blows { get; } = [];

    /// <summary>The hero's attack before he had learned anything, alone and with that of his weapon.</summary>
    public long Attack { get; init; }

    /// <inheritdoc cref="Attack"/>
    public long ArmedAttack { get; init; }

    /// <summary>The hero's attributes in each room, each with its name.</summary>
    public List<string> Sheet { get; } = [];

    /// <summary>The most that the hero has had of each of the <see cref="Gains"/>.</summary>
    public double[] Peaks { get; private set; } = [];

    /// <summary>Hits on the hero and his friends by their own side, and errors.</summary>
    public HashSet<string> Fouls { get; } = [];

    /// <summary>What is otherwise than in a fight without the skill: attributes by their names, and words such as "hits".</summary>
    public HashSet<string> ChangesFrom(SkillFight other)
    {
        HashSet<string> changes = [.. Sheet.Except(other.Sheet).Select(static number => number.Split(' ')[0])];
        if (Differ(Damage, other.Damage) || Sources.Any(source => Differ(source.Value, other.Sources.GetValueOrDefault(source.Key))))
            changes.Add("hits");
        if (Differ(Lost, other.Lost))
            changes.Add("safety");
        if (Healed > other.Healed + 0.01)
            changes.Add("healing");
        if (Differ(Pace, other.Pace, Steady))
            changes.Add("speed");
        if (Differ(FoePace, other.FoePace, Steady))
            changes.Add("hindrance");
        if (Differ(FoeStrength, other.FoeStrength, Steady))
            changes.Add("weakness");
        return changes;
    }

    /// <summary>Whether nothing at all is otherwise.</summary>
    public bool IsLike(SkillFight other) =>
        (Damage, Lost, Healed, Pace, FoePace, FoeStrength) == (other.Damage, other.Lost, other.Healed, other.Pace, other.FoePace, other.FoeStrength)
        && Sheet.SequenceEqual(other.Sheet);

    /// <summary>What is not as much as the text of the skill says; null when nothing is.</summary>
    public string? AmountFault(string text, SkillFight without) => Gains.FaultOf(text, this, without) ?? Strikes.FaultOf(text, this, without);

    public void LookAt(EntityHero hero)
    {
        var now = Gains.Read(hero);
        Peaks = Peaks is [] ? now : [.. Peaks.Zip(now, Math.Max)];
    }

    public SkillFight Add(SkillFight other)
    {
        Damage += other.Damage;
        Lost += other.Lost;
        Healed += other.Healed;
        return this;
    }

    private static bool Differ(double with, double without, double chance = Chance) =>
        Math.Abs(with - without) > chance * Math.Max(with, without);
}

/// <summary>
/// Three rooms, a minute in all, with enemies who stand and walk, fall and are replaced. The hero takes a few steps now and then, is hit
/// now and then, and is full of life in the first room, tired in the second, and almost dead in the last, where a boss could be.
/// </summary>
/// <param name="cast">Who comes, in this order, by character.</param>
/// <param name="room">Frames in each room.</param>
/// <param name="luck">Of his hits so many more per cent are critical, for skills that wait for one.</param>
public sealed class SkillRing(int[] cast, int room, int luck = 0)
{
    public const int Second = 60;

    /// <summary>Where enemies come.</summary>
    private const int Width = 9, Depth = 9;

    /// <summary>Frames from one walk to the next, at least, and of a walk, and from one hit that the hero takes to the next.</summary>
    private const int Rest = 120, Walk = 36, Spared = 600;

    /// <summary>Frames from one look at everybody to the next.</summary>
    private const int Look = 15;

    /// <summary>What a hit takes of his life. As many come in a chapter.</summary>
    private const float Hit = 0.05f;

    private static readonly float[] moods = [1, 0.6f, 0.25f];

    /// <summary>An archer, two who come close, one of the undead, and a boss.</summary>
    private static readonly int[] motley = [3003, 3001, 3025, 3001, 5001];

    /// <summary>A bit of everything.</summary>
    public static readonly SkillRing Motley = new(motley, 12 * Second, luck: 30);

    /// <summary>The same, to see whether a skill makes any difference.</summary>
    public static readonly SkillRing Fixed = new(motley, 12 * Second, luck: 30) { HasFixedLuck = true };

    /// <summary>What is the same in all rooms.</summary>
    public Scene Scene { get; init; } = new();

    public int Rooms { get; init; } = moods.Length;

    /// <summary>
    /// Whether luck depends on nothing but the moment: whoever draws in a frame draws the same, however much was drawn before. Then a skill
    /// that draws, but does nothing, changes nothing. No character who draws again until something else comes may take part.
    /// </summary>
    public bool HasFixedLuck { get; init; }

    private static readonly FieldInfo[] numbers = typeof(EntityAttributeBase).GetFields(BindingFlags.Public | BindingFlags.Instance);

    public SkillFight Play(int seed, int seeds, DItem? weapon, int[] skills)
    {
        var ground = Begin(seed);
        if (weapon is not null)
            LocalSave.Instance.mEquip.equipsuit_box.Add(weapon, 0);
        var hero = ground.AddHero(0, -3);
        var life = hero.m_EntityData;
        var hit = (float)hero.m_EntityData.MaxHP * Hit;
        var attack = life.GetAttackBase();
        var armedAttack = life.GetAttack(life.GetWeaponAttack());
        life.ExcuteAttributes($"CritRate% + {luck}");
        // Natural hits never come through, so that all heroes take the same.
        GameLogic.SetPauseDmg(true);
        foreach (var skill in skills)
        {
            Outfit.Lend(skill);
            Outfit.Train(hero, skill);
            hero.AddSkillInternal(skill, 1);
        }

        var fight = new SkillFight { Attack = attack, ArmedAttack = armedAttack };
        Referee.Watch(fight.Fouls);
        Singletons.Get<LogBook>().Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                fight.Fouls.Add(text);
        };
        var looks = 0;
        // He stands longer in some fights than in others: else only what brings one more shot in just that time would count as faster.
        var rest = Rest + 60 * (seed % seeds) / seeds;
        var foes = cast.Select((who, i) => new Foe(ground, attack, who, i, cast.Length, seed % seeds, seeds, fight, Scene)).ToList();
        for (var frame = 0; frame < Rooms * room; frame++)
        {
            if (frame % room == 0)
                Enter(hero, frame / room + 1);
            if (frame % room == room / 2)
                fight.Sheet.AddRange([
                    .. numbers.Select(field => $"{field.Name} {Text(field.GetValue(life.attribute))}"),
                    $"{nameof(life.IsFlyStone)} {life.IsFlyStone()}",
                ]);
            // Whoever stands has come to a stand.
            if ((Scene.IsWalking != false || frame == 0) && frame % rest == 0)
                Steer(hero, frame / rest % 2 == 0 ? 90 : -90);
            else if (Scene.IsWalking != true && frame % rest == (Scene.IsWalking is null ? Walk : 2))
                hero.m_MoveCtrl!.OnMoveEnd(new() { name = ConstString.MoveJoy }, false);
            if (frame % Second == 0)
            {
                life.CurrentHP = (long)(life.MaxHP * (Scene.Life ?? moods[frame / room]));
                hero.OnChangeHPAction?.Invoke(life.CurrentHP, life.MaxHP, life.GetHPPercent(), 0);
            }

            var had = life.GetHPPercent();
            if (!Scene.IsSafe && frame % Spared == Spared - 1)
            {
                var attacker = foes.First(static foe => foe.IsThere);
                Hurt(hero, attacker.Entity!, (long)(hit * attacker.Strength), frame / Spared % 2 == 0);
                fight.Lost += Math.Max(0, had - life.GetHPPercent());
                had = life.GetHPPercent();
            }

            if (HasFixedLuck)
                FixLuck(seed * Rooms * room + frame);
            Singletons.Get<GameLoop>().RunFrame();
            fight.Damage += foes.Sum(foe => foe.Live(frame));
            fight.Lost += had - life.GetHPPercent();
            fight.Healed += Math.Max(0, life.GetHPPercent() - had);
            if (frame % Look != 0)
                continue;
            looks++;
            fight.LookAt(hero);
            fight.Pace += life.GetSpeed();
            foreach (var foe in foes.Where(static foe => foe.IsThere))
            {
                fight.FoePace += foe.Pace / cast.Length;
                fight.FoeStrength += foe.Strength / cast.Length;
            }
        }

        fight.Pace /= looks;
        fight.FoePace /= looks;
        fight.FoeStrength /= looks;
        return fight;
    }

    /// <summary>Brings the tables and an empty ground.</summary>
    public static SparringGround Begin(int seed)
    {
        Singletons.Reset();
        Desktop.Catalogues.Register();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            Singletons.Get<GameLoop>().RunFrame();
        LocalSave.Instance.BattleIn_Init();
        return SparringGround.Open(seed, isHunting: true);
    }

    private static void FixLuck(int moment)
    {
        var dice = Singletons.Get<RandomSource>();
        dice.IsHeld = true;
        dice.Seed((ulong)moment);
        GameLogic.nRandom.IsHeld = true;
        GameLogic.nRandom.setSeed((long)dice.Next());
    }

    /// <summary>Hits the hero by a shot, or by running into him.</summary>
    private static void Hurt(EntityHero hero, EntityBase attacker, long hit, bool shot)
    {
        GameLogic.SetPauseDmg(false);
        if (shot)
            GameLogic.SendHit_Bullet(hero, attacker, -hit, HitType.Normal, null, 0);
        else
            GameLogic.SendHit_Body(hero, attacker, -hit);
        GameLogic.SetPauseDmg(true);
    }

    private void Enter(EntityHero hero, int number)
    {
        const int FirstBoss = 10;
        var room = new RoomGenerateBase.Room();
        room.SetStageID(1);
        room.SetRoomID(Scene.IsOfBoss ? FirstBoss : number);
        if (Scene.IsOfBoss)
            room.ExcuteTmxName();
        if (number == moods.Length)
            hero.OnInBossRoom?.Invoke();
        GameLogic.KillSequences();
        GameLogic.Release.Mode.GotoNextRoom(room);
        hero.OnGotoNextRoom();
        GameLogic.Release.MapEffect.Clear();
    }

    /// <summary>Pushes his stick that way.</summary>
    public static void Steer(EntityHero hero, float angle)
    {
        var stick = new JoyData { name = ConstString.MoveJoy, action = AnimationCtrlBase.Run, length = 80 };
        stick.UpdateDirectionByAngle(angle);
        hero.m_MoveCtrl!.OnMoveStart(stick, false);
        hero.m_MoveCtrl.OnMoving(stick, false);
    }

    private static string Text(object? number)
    {
        if (number is null)
            return "";
        var parts = number.GetType().GetProperties().Where(static part => part.PropertyType.IsPrimitive);
        return string.Join(' ', parts.Select(part => part.GetValue(number)));
    }

    /// <summary>
    /// An enemy that falls when its time is over, by the hero's hand, and not before, however hard it is hit: so each bit of damage
    /// counts as much as any other. The next one comes a little later, so that what the last one left behind does not meet it at once.
    /// </summary>
    private sealed class Foe(SparringGround ground, long attack, [IdOf("Character_Char")] int who,
        int index, int foes, int seed, int seeds, SkillFight fight, Scene scene)
    {
        /// <summary>Frames that it lives: all together, one falls every four seconds.</summary>
        private const int Time = 19 * Second;

        /// <summary>So long before its end any hit fells it, as arrows do in a battle.</summary>
        private const int Faint = Second / 2;

        /// <summary>Hits of the hero that it seems to stand, for who strikes down the weak.</summary>
        private const int Toughness = 7;

        /// <summary>How many hits of the hero it stands in truth.</summary>
        private const int Plenty = 100000;

        /// <summary>Any attack, to see what weakens it.</summary>
        private const int Stake = 1000;

        /// <summary>Turns by which the next place is always far from all before.</summary>
        private const float Silver = 0.754878f, Bronze = 0.569840f;

        // The first ones are as old as they would be in the middle of a fight.
        private int ends = (index + 1) * Time / foes, count;
        private long left, usual;

        public EntityBase? Entity { get; private set; }

        public bool IsThere => Entity.Exists() && !Entity.GetIsDead();

        /// <summary>How hard it hits, 1 for as hard as it came.</summary>
        public float Strength => (float)Entity!.m_EntityData.GetAttack(Stake) / usual;

        /// <summary>How fast it can go; 0 for who is held, dazed or afraid.</summary>
        public float Pace
        {
            get
            {
                var data = Entity!.m_EntityData;
                return data.IsDizzy() || data.GetIsFear() ? 0 : data.GetSpeed();
            }
        }

        /// <summary>One frame of its life; answers how hard it was hit.</summary>
        public double Live(int frame)
        {
            var share = Math.Max(0f, ends - frame) / Time;
            if (IsThere)
            {
                var data = Entity!.m_EntityData;
                double hurt = left - data.CurrentHP;
                var life = scene.FoeLife ?? (frame < ends - Faint ? share : 0);
                data.CurrentHP = left = Math.Min(data.MaxHP, 1 + (long)(life * attack * Plenty));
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
            var turn = index + foes * (seed + seeds * count);
            count++;
            var place = new Vector3(Share(turn, Silver) * Width - Width / 2f, 0, Share(turn, Bronze) * Depth - 2);
            if (scene.Distance is { } distance)
                place = GameLogic.Self!.position + distance * Angles.Direction(Share(turn, Silver) * 180 - 90);
            Entity = ground.Add(who, place.X, place.Z)!;
            if (scene.Distance is not null)
                ((EntityCallBase)Entity).GetAI()?.DeInit();
            // Who was called drops nothing, and no heart heals one hero but not the other.
            Entity.bCall = true;
            Entity.m_EntityData.MaxHP = Entity.m_EntityData.CurrentHP = left = attack * Plenty;
            usual = Entity.m_EntityData.GetAttack(Stake);
            Entity.OnHitted += (attacker, change, hit) =>
            {
                // The last blow is no part of the fight.
                if (change >= 0 || -change >= attack * Plenty / 2)
                    return;
                var weapon = hit.bulletdata?.weapon?.WeaponID;
                var source = $"{attacker?.ClassID} {hit.sourcetype} {weapon} {hit.buffid} {hit.element} {hit.skillType}";
                fight.Sources[source] = fight.Sources.GetValueOrDefault(source) - change;
                if (hit.type == HitType.Crit || ComesInSteps(hit.buffid))
                    return;
                if (!fight.Blows.TryGetValue(source, out var blows))
                    fight.Blows[source] = blows = [];
                blows.Add(-change);
            };
        }

        private static bool ComesInSteps([IdOf("Buff_alone")] int buff) =>
            LocalModelManager.Instance.Buff_alone.GetBeanById(buff)?.GetSteps(1).Any(static step => step?.updatetime > 0) == true;

        private static float Share(int turn, float ratio) => turn * ratio % 1;
    }
}
