using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Models;
using Game.Battle;
using Qel.Util;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>
/// Whether there is time to step aside. The hero stands still and is hit. Then the same fight runs again up to the first sign of that
/// attack, and a moment later, when a person has seen it, he walks off. In one of eight directions nothing may hit him.
/// </summary>
/// <param name="skill">A skill of elites: the creature does nothing else. 0 for what it does itself.</param>
public sealed class Sidestep([IdOf("Character_Char")] int creature, [IdOf("Skill_skill")] int skill = 0)
{
    private const int Second = 60;

    /// <summary>What a person needs to see something and to act, in frames.</summary>
    private const int Reaction = 24;

    /// <summary>So long after a blow the next one may not hit either.</summary>
    private const int Aftermath = 20;

    /// <summary>An attack may go on for so long after its clip, and all its shots are announced by that.</summary>
    private const int LongestSalvo = 90;

    /// <summary>Lines and marks may vanish so long before the blow.</summary>
    private const int LongestBreath = 30;

    /// <summary>So many frames after it has blinked or stepped back, a fighter may still begin the attack that this announced.</summary>
    private const int LongestPause = 6;

    /// <summary>Whoever stands nearer than this to a monster takes the risk.</summary>
    private const float Near = 3.5f;

    /// <summary>Who was not <see cref="Near"/> so many frames before a touch has leapt.</summary>
    private const int LongestLeap = 15;

    /// <summary>So near to the hero, an effect on the ground warns him.</summary>
    private const float MarkRadius = 3;

    /// <summary>Less than this may come without a sign: an ordinary shot takes 90.</summary>
    private const int LeastLoss = 70;

    private const int HitsPerPlace = 5, Directions = 8;
    private const long Plenty = 1_000_000_000;

    /// <summary>How long before the blow he walks off, if he has seen it by then. Who goes too early meets other things on his way.</summary>
    private static readonly int[] leads = [Second, 3 * Second / 2, 3 * Second];

    /// <summary>In frames: as far as he can, or a step or two.</summary>
    private static readonly int[] walks = [int.MaxValue, Second / 2];

    private static readonly Place[] places =
    [
        new(Hero: new(0, 0, -4), Foe: new(0, 0, 4)), new(Hero: new(0, 0, -5), Foe: new(0, 0, 1)),
        new(Hero: new(-2, 0, -3), Foe: new(1, 0, 0)), new(Hero: new(3, 0, -3), Foe: new(-2, 0, 2)),
    ];

    private readonly Dictionary<EntityBase, WindUp> windUps = [];
    private readonly Dictionary<SceneObject, Warning> warnings = [];

    /// <summary>The first sign of each shot, by its number.</summary>
    private readonly Dictionary<int, int> signsOfShots = [];
    private readonly List<Hit> hits = [];

    /// <summary>Where each fighter was in each frame of its life.</summary>
    private readonly Dictionary<EntityBase, List<Vector3>> paths = [];

    /// <summary>In frames. Elites use their skills every ten seconds.</summary>
    private readonly int length = (skill == 0 ? 14 : 40) * Second;

    private EntityHero hero = null!;
    private int frame;

    /// <summary>Where the hero and the creature begin.</summary>
    private sealed record Place(Vector3 Hero, Vector3 Foe);

    /// <summary>When the hero walks off, for how many frames, and where to.</summary>
    private sealed record Way(int Start, int Frames, float Heading);

    /// <summary>The latest attack of a fighter: the frames in which it began, and in which the fighter was last at it.</summary>
    private readonly record struct WindUp(int Began, int Latest, string State);

    /// <summary>The frames in which something that warns was first and last seen.</summary>
    private readonly record struct Warning(int Began, int Latest);

    /// <param name="Sign">The frame of its first sign.</param>
    private sealed record Hit(int Frame, int Sign, float Distance, string Means);

    /// <summary>What hits the hero before anybody could step aside, a line for each weapon. Once it may be bad luck.</summary>
    public IEnumerable<string> FindHurried() =>
        places.SelectMany(FindHurried).GroupBy(static hit => hit.Means).Where(static hits => hits.Count() > 1)
            .Select(static hits => hits.MinBy(static hit => hit.Frame - hit.Sign)!)
            .Select(static hit => string.Create(CultureInfo.InvariantCulture,
                $"leaves no time to step aside: {hit.Means} hits from {hit.Distance:F1} away {(float)(hit.Frame - hit.Sign) / Second:F2} s after its first sign"));

    private List<Hit> FindHurried(Place place)
    {
        Fight(place, length, way: null);
        var chosen = new List<Hit>();
        foreach (var hit in hits)
            if (hit.Distance > Near && chosen.Count < HitsPerPlace && (chosen is [] || hit.Frame > chosen[^1].Frame + Reaction))
                chosen.Add(hit);
        return chosen.FindAll(hit => !CanStepAside(place, hit));
    }

    private bool CanStepAside(Place place, Hit hit)
    {
        foreach (var start in leads.Select(lead => Math.Max(hit.Sign + Reaction, hit.Frame - lead)).Distinct())
            foreach (var walk in walks)
                for (var direction = 0; direction < Directions && start < hit.Frame; direction++)
                {
                    Fight(place, hit.Frame + Aftermath, new(start, walk, 360f / Directions * direction));
                    if (!hits.Exists(other => other.Frame >= start))
                        return true;
                }

        return false;
    }

    /// <param name="way">Null when he stands, and all signs are noted.</param>
    private void Fight(Place place, int frames, Way? way)
    {
        windUps.Clear();
        warnings.Clear();
        signsOfShots.Clear();
        hits.Clear();
        paths.Clear();
        var ground = SparringGround.Open(creature);
        hero = ground.AddHero(place.Hero.X, place.Hero.Z);
        hero.ChangeWeapon(0);
        hero.m_AttackCtrl!.SetCanAttack(false);
        hero.m_EntityData.MaxHP = Plenty;
        hero.OnHitted += OnHit;
        EntityBase? foe = null;
        for (frame = 0; frame < frames; frame++)
        {
            // Some burst, and that is their attack.
            if (!foe.Exists() || foe.GetIsDead())
                foe = AddFoe(ground, place.Foe);
            if (frame == way?.Start)
                SkillRing.Steer(hero, way.Heading);
            if (way is not null && frame - way.Start == way.Frames)
                hero.m_MoveCtrl!.OnMoveEnd();
            hero.m_EntityData.CurrentHP = Plenty;
            Singletons.Get<GameLoop>().RunFrame();
            NotePaths();
            if (way is null)
                NoteSigns();
        }

        ground.Close();
        Singletons.Get<GameLoop>().RunFrame();
    }

    private EntityBase? AddFoe(SparringGround ground, Vector3 position)
    {
        var foe = ground.Add(creature, position.X, position.Z);
        if (skill == 0 || foe is not EntityCallBase elite)
            return foe;
        elite.GetAI()?.DeInit();
        elite.m_EntityData.ExcuteAttributes("AttackInit% + 900");
        elite.AddSkillAuto(skill, 1);
        return elite;
    }

    private void NotePaths()
    {
        foreach (var fighter in GameLogic.Release.Entity.GetEntities())
        {
            if (!paths.TryGetValue(fighter, out var path))
                paths[fighter] = path = [];
            path.Add(fighter.position);
        }
    }

    private void NoteSigns()
    {
        foreach (var fighter in GameLogic.Release.Entity.GetEntities())
            NoteWindUp(fighter);
        foreach (var running in GameLogic.Release.Bullet.Running)
            if (running is BulletBase shot && shot.GetInit())
                signsOfShots.TryAdd(shot.bulletids, FindFirstSign(shot.m_Entity));
        foreach (var thing in Singletons.Get<Engine.Scene>().Objects)
            if (thing.ActiveInHierarchy && IsWarning(thing))
            {
                var goesOn = warnings.TryGetValue(thing, out var warning) && warning.Latest >= frame - LongestBreath;
                warnings[thing] = new(goesOn ? warning.Began : frame, frame);
            }
    }

    private void NoteWindUp(EntityBase fighter)
    {
        var state = fighter.Exists() ? fighter.mAniCtrlBase?.GetCurStateName() : null;
        if (state is null || !IsAttack(state) && !Warns(fighter) && !StepsBack(fighter))
            return;
        var goesOn = windUps.TryGetValue(fighter, out var attack) && attack.Latest >= frame - (IsAttack(attack.State) ? 1 : LongestPause)
            && (state != AnimationCtrlBase.AttackPrev || attack.State == state);
        windUps[fighter] = new(goesOn ? attack.Began : frame, frame, state);
    }

    private static bool IsAttack(string state) =>
        state is not (AnimationCtrlBase.Idle or AnimationCtrlBase.Run or AnimationCtrlBase.Hitted);

    private static bool Warns(EntityBase fighter) =>
        fighter.m_Body is { } body && (body.Aims.AreShown || body.SceneObject.GetComponent<Figure>()?.Overlay is not null);

    /// <summary>So some take a run-up.</summary>
    private bool StepsBack(EntityBase fighter) => paths.TryGetValue(fighter, out var path) && path.Count > 1
        && Vector3.Dot(path[^1] - path[^2], Utils.GetDirection(fighter.eulerAngles.Y)) < 0;

    private void OnHit(EntityBase? by, long change, HitStruct hit)
    {
        // Poison in him is no attack from afar, nor is a body that touches him, unless it has leapt.
        if (change > -LeastLoss || by is null || hit.sourcetype == HitSourceType.eBuff)
            return;
        var isTouch = hit.sourcetype == HitSourceType.eBody;
        var origin = isTouch && paths.TryGetValue(by, out var path) ? path[Math.Max(0, path.Count - LongestLeap)] : by.position;
        var distance = Vector3.Distance(origin, hero.position);
        if (isTouch && distance < Near)
            return;
        if (hit.bulletdata?.bullet is not { } shot || !signsOfShots.TryGetValue(shot.bulletids, out var sign))
            sign = FindFirstSign(by);
        // Between two hits nobody waits for the next sign: he leaves when he has seen the first.
        if (hits is [.., var latest] && latest.Frame < frame && latest.Frame >= sign + Reaction)
            sign = Math.Min(sign, latest.Sign);
        var means = isTouch ? "a leap" : hit.bulletdata?.weapon is { } weapon ? $"weapon {weapon.WeaponID}" : "an area";
        hits.Add(new(frame, sign, distance, means));
    }

    /// <summary>The frame of the first sign of what is fired or strikes now.</summary>
    private int FindFirstSign(EntityBase? attacker)
    {
        var sign = frame;
        if (attacker is not null && windUps.TryGetValue(attacker, out var attack) && attack.Latest >= frame - LongestSalvo)
            sign = attack.Began;
        foreach (var warning in warnings.Values)
            if (warning.Latest >= frame - LongestBreath)
                sign = Math.Min(sign, warning.Began);
        return sign;
    }

    /// <summary>
    /// A line shows where something will fly, from wherever it begins. All else warns of what comes to its own place; but who has
    /// nothing but a skill shows nothing else.
    /// </summary>
    private bool IsWarning(SceneObject thing) => thing.Name.StartsWith("Game/Effects/", StringComparison.Ordinal)
        && thing.Name is not ("Game/Effects/hurt" or "Game/Effects/dust")
        && (skill != 0 || thing.GetComponent<BulletRedLineCtrl>() is not null
            || Vector3.Distance(thing.Transform.Position with { Y = 0 }, hero.position) < MarkRadius);
}
