/*
 * Lets foes, pets, helpers and the hero fight with what the tables give them, and finds weapons
 * whose bullets have another class than their row says or neither move nor hurt. Begin restarts
 * the battle, Watch runs it and adds the logged shots to a list that outlives the restarts, and
 * AssertNoFaults judges them weapon by weapon, together with the errors the game logged. One more
 * test runs no battle: it compares the Speed of table rows whose bullet classes fly alike.
 */
using System.Numerics;
using System.Reflection;
using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Everybody fights with what the tables put into his hand: whatever is fired is its row's own, and flies or hurts.</summary>
public sealed class CarriedTests : BattleTest
{
    /// <summary>
    /// Second is counted in frames, as Run takes them, and Together is how many share one battle.
    /// The others are ids in the tables; the ranges include both ends.
    /// </summary>
    private const int Second = 60, Together = 12, FirstFoe = 3000, LastFoe = 8999,
        OldBow = 1000, FirstWeapon = 1010000, LastWeapon = 1019999;

    /// <summary>What moves less in its whole life stays where it was made.</summary>
    private const float Moves = 0.5f;

    /// <summary>A pillar, a beam and a burst, whose classes only say that they end soon.</summary>
    private static readonly int[] standing = [1264, 3035, 5135];

    /// <summary>What a class overrides that moves its bullets in its own way.</summary>
    private static readonly string[] flight = ["UpdateProcess", "OnUpdate", "OnMove", "OnMoveDis"];

    private readonly List<ShotLog.Shot> shots = [];

    /// <summary>What the game itself finds wrong: a clip that a body lacks, an effect that nobody made.</summary>
    private readonly SortedSet<string> errors = [];

    private static LocalModelManager Tables => LocalModelManager.Instance;

    [Fact]
    public void What_creatures_carry()
    {
        foreach (var group in Tables.Character_Char.GetAllBeans().Select(static row => row.CharID)
            .Where(static id => id is >= FirstFoe and <= LastFoe).Chunk(Together).ToList())
        {
            var hero = Begin(0);
            // He holds his fire, so that the shots in the log are those of the foes.
            hero.m_AttackCtrl!.SetCanAttack(false);
            // Twelve fill a grid of four columns and three rows, three apart: number 5 stands in
            // column 1 and row 1, at (-1.5, 0).
            foreach (var (i, foe) in group.Index())
                Toughen(Ground.Add(foe, i % 4 * 3 - 4.5f, (i / 4) * 3 - 3));
            Watch(15);
        }

        // Asserted after the last group, so one run lists the faults of all of them.
        AssertNoFaults();
    }

    [Fact]
    public void What_pets_and_helpers_carry()
    {
        foreach (var group in Tables.Character_Baby.GetAllBeans().Select(static row => row.BabyID).Chunk(Together).ToList())
            Help(hero =>
            {
                // The pet comes by way of a skill that takes its id as a text argument.
                foreach (var pet in group)
                    SkillAloneBase.Create("SkillAlone1027")!.Install(hero, new() { Args = [$"{pet}"] }, 1, 0);
            });
        foreach (var group in Tables.PartBody.GetAllBeans().Select(static row => row.ID).Chunk(Together).ToList())
            Help(hero =>
            {
                foreach (var helper in group)
                    hero.CreatePartBody(helper, hero.position, 0, 1);
            });
        AssertNoFaults();
    }

    [Fact]
    public void What_the_hero_carries()
    {
        var hero = Begin(1);
        foreach (var weapon in Tables.Weapon_weapon.GetAllBeans().Select(static row => row.WeaponID)
            .Where(static id => id is OldBow or (>= FirstWeapon and <= LastWeapon)))
        {
            // The same hero and target serve for all weapons; here he is allowed to attack, for
            // his own shots are what counts.
            hero.ChangeWeapon(weapon);
            Watch(2);
        }

        AssertNoFaults();
    }

    [Fact]
    public void All_rows_of_a_kind_fly_or_all_of_them_stay()
    {
        var faults = new List<string>();
        foreach (var kind in Tables.Weapon_weapon.GetAllBeans()
            .Where(static row => !IsEmpty(row) && !standing.Contains(row.WeaponID)).GroupBy(KindOf))
        {
            var flying = kind.Where(static row => row.Speed > 0).ToList();
            var staying = kind.Where(static row => row.Speed == 0).ToList();
            // The majority decides which rows are named: of five rows with a Speed and one with 0,
            // the one is reported. A tie counts as flying.
            if (flying.Count > 0 && staying.Count > 0)
                faults.Add(flying.Count >= staying.Count
                    ? $"A {kind.Key} flies, but weapon {Numbers(staying)} has the Speed 0."
                    : $"A {kind.Key} stays where it is made, but weapon {Numbers(flying)} has a Speed.");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static string Numbers(List<Weapon_weapon> rows) => string.Join(", ", rows.Select(static row => row.WeaponID));
    }

    /// <summary>
    /// A row of Bullet under the weapon's own id goes before the one that BulletID points to; null
    /// if there is neither.
    /// </summary>
    private static Bullet_bullet? BulletOf(Weapon_weapon row) =>
        Tables.Bullet.GetBeanById(row.WeaponID) ?? Tables.Bullet.GetBeanById(row.BulletID);

    /// <summary>
    /// A missing row and an empty ScriptName both mean the plain BulletBase.
    /// </summary>
    private static string ClassOf(Weapon_weapon row) => BulletOf(row)?.ScriptName is { Length: > 0 } name ? name : nameof(BulletBase);

    /// <summary>Most classes have one row only; those that say nothing about flight fly like what they are made from.</summary>
    private static string KindOf(Weapon_weapon row)
    {
        var kind = Component.Create(ClassOf(row))?.GetType() ?? typeof(BulletBase);
        // Climbs from the class to the nearest ancestor that declares a flight method itself, at
        // the latest to BulletBase. A class that only overrides its ending is thus grouped with
        // its parent.
        while (kind != typeof(BulletBase) && !FliesItsOwnWay(kind))
            kind = kind.BaseType!;
        return kind.Name;
    }

    /// <summary>
    /// DeclaredOnly matters: inherited overrides would count too, and the climb in KindOf would
    /// stop at the first class instead of the one that defines the flight.
    /// </summary>
    private static bool FliesItsOwnWay(Type kind) =>
        kind.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Any(static method => flight.Contains(method.Name));

    /// <summary>Such a bullet only carries a leap, or an effect.</summary>
    private static bool IsEmpty(Weapon_weapon row) => KindOf(row) == nameof(BulletBase) && BulletOf(row)?.ModelID == "Empty";

    private void Help(Action<EntityHero> call)
    {
        var hero = Begin(3);
        hero.m_AttackCtrl!.SetCanAttack(false);
        // The helpers have to be there before Watch, which hands the fighters to the log once, at
        // its start.
        call(hero);
        Watch(6);
    }

    /// <summary>A hero whom nobody can fell, and so many before him who take everything.</summary>
    private EntityHero Begin(int targets)
    {
        Restart(1);
        // A line that several battles log again is reported once, because errors is a set.
        Singletons.Get<LogBook>().Written += (level, line) =>
        {
            if (level == LogLevel.Error)
                errors.Add(line);
        };
        var hero = Ground.AddHero(0, -4);
        Toughen(hero);
        // They stand at x = -3, 0 and 3; a single target stands at -3.
        for (var i = 0; i < targets; i++)
            Toughen(AddIdle(i * 3 - 3, 1));
        return hero;
    }

    /// <summary>
    /// Null is passed over, so the result of Ground.Add can be handed in unchecked.
    /// </summary>
    private static void Toughen(EntityBase? fighter) => fighter?.m_EntityData.ExcuteAttributes("HPMax + 1000000000");

    private void Watch(int seconds)
    {
        var log = new ShotLog();
        foreach (var fighter in GameLogic.Release.Entity.GetEntities().Append(GameLogic.Self!))
            log.Watch(fighter);
        for (var i = 0; i < seconds * Second; i++)
        {
            // Towers wait for somebody to step on their button.
            if (i % Second == 0)
                GameLogic.Release.MapCreatorCtrl.Event_Button1101?.Invoke();
            Run(1);
            // Followed after each single frame, so the way of a bullet is added up while it still
            // exists.
            log.Follow();
        }

        shots.AddRange(log.Shots);
    }

    private void AssertNoFaults()
    {
        // The errors are read only after the last weapon has been judged, so what the trials in
        // HurtsWhoStandsThere log is in the list as well. ToList makes all of this happen once.
        var faults = shots.GroupBy(static shot => shot.Weapon)
            .OrderBy(static weapon => weapon.Key).SelectMany(Faults).Concat(errors).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private IEnumerable<string> Faults(IGrouping<int, ShotLog.Shot> weapon)
    {
        var who = $"Weapon {weapon.Key} (of {string.Join(", ", weapon.Select(static shot => shot.Shooter).Distinct())})";
        var row = Tables.Weapon_weapon.GetBeanById(weapon.Key)!;
        var bullet = BulletOf(row);
        var wanted = ClassOf(row);
        // Each wrong class is named once, however many shots had it.
        foreach (var other in weapon.Select(static shot => shot.Class).Where(shot => shot != wanted).Distinct())
            yield return $"{who} fires a {other}, but row {bullet?.ID} of Bullet says {wanted}. Its BulletID in Weapon_weapon is {row.BulletID}: should it be {bullet?.ID}?";
        // One bullet that moves or hits clears the weapon. The trial comes last because it
        // restarts the battle and may take five seconds of battle time; it is for bullets that
        // stay put and found nobody near them in the fight.
        if (!IsEmpty(row) && weapon.All(static shot => shot.DistanceFlown < Moves && shot.Hits == 0) && !HurtsWhoStandsThere(weapon.Key))
            yield return $"{who}: none of its {weapon.Count()} bullets moves or hurts. Its Speed in Weapon_weapon is {row.Speed}, its class in Bullet is {wanted}.";
    }

    private bool HurtsWhoStandsThere(int weapon)
    {
        var hero = Begin(0);
        var hurts = false;
        hero.m_AttackCtrl!.SetCanAttack(false);
        // Any loss of life during the trial is enough, and later healing does not take it back.
        hero.OnHitted += (_, change, _) => hurts |= change < 0;
        var foe = AddIdle(0, 2);
        foe.m_HatredTarget = hero;
        // One beam goes to the shooter's master.
        AddIdle(0, -10, 5110);
        // Made right where the hero stands, one unit up, so that even a bullet that never moves
        // can reach him.
        GameLogic.Release.Bullet.CreateBullet(foe, weapon, hero.position + Vector3.UnitY, 180)!.SetTarget(hero, 0);
        // Ends with the first wound, or after five seconds without one.
        for (var i = 0; i < 5 * Second && !hurts; i++)
            Run(1);
        return hurts;
    }
}
