using System.Globalization;
using System.Numerics;
using Engine;
using Game.Battle;
using Qel.Util;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>A creature against somebody who never falls, for a minute: half of it with all its life, half of it nearly dead.</summary>
public sealed class Duel([IdOf("Character_Char")] int creature, string does)
{
    /// <summary>Kinds of characters: the hero, pets, and helpers whom he calls.</summary>
    public const int Hero = 1;
    private const int Pet = 31, Helper = 32;

    private const int Second = 60, Half = 30 * Second, Stays = 10 * Second, Round = 8 * Second, Often = 6;
    private const int Dummy = 3003, Imp = 4067, Master = 5110;
    private const long Plenty = 100000;

    /// <summary>More than this is a share of the victim's health, and not the strength of a shot.</summary>
    private const long Share = Plenty / 10;

    /// <summary>In frames.</summary>
    private const int Moment = 6;

    private const int MostAims = 12;

    private const float Pace = 3.5f;

    /// <summary>What flies less far stays where it was made: a beam, a mark, a mine.</summary>
    private const float Flies = 1;

    /// <summary>Where one stands still, one after the other.</summary>
    private static readonly Vector3[] places = [new(0, 0, -4), new(3, 0, 0), new(-4, 0, -2), new(0, 0, -1), new(4, 0, -5), new(-2, 0, -7)];

    /// <summary>Where one begins to walk.</summary>
    private static readonly Vector3 left = new(-4.4f, 0, -3);

    private static readonly Vector3 behindStone = new(0, 0, -1.7f);

    /// <summary>Where creatures begin, as in a room: some never turn, and look down.</summary>
    private const float Top = 4;

    private readonly Queue<(long Frame, long Life)> latestHits = [];
    private int attacks, hits;

    public int Shots { get; private set; }

    /// <summary>What was taken, if a hit that kills takes <see cref="Plenty"/>.</summary>
    public long Life { get; private set; }

    /// <summary>Shots that flew, and how many of them hurt.</summary>
    public int Thrown { get; private set; }

    /// <inheritdoc cref="Thrown"/>
    public int Met { get; private set; }

    /// <summary>The most that shots and areas took within one <see cref="Moment"/>.</summary>
    public long AtOnce { get; private set; }

    /// <summary>How high over the head a shot flew that hurt.</summary>
    public float Overhead { get; private set; }

    /// <summary>How far the creature went.</summary>
    public float Walked { get; private set; }

    /// <summary>Its first shots of each half: which weapon, and whereto in degrees.</summary>
    public List<string> Aims { get; } = [];

    /// <summary>The weapons that hurt, and what else did.</summary>
    public HashSet<string> Means { get; } = [];

    /// <inheritdoc cref="AimWatch.Astray"/>
    public HashSet<int> Astray { get; } = [];

    /// <summary>It has nothing to attack with.</summary>
    public bool IsHarmless => Row.BodyAttack == 0 && Shots == 0;

    /// <summary>It fights at the hero's side.</summary>
    public bool IsFriend => Row.TypeID is Pet or Helper;

    private Character_Char Row => LocalModelManager.Instance.Character_Char.GetBeanById(creature)!;

    public void Fight()
    {
        Fight(isWeak: false);
        Fight(isWeak: true);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{attacks,7} {Shots,5} {hits,5} {Life,6}   ");

    private void Fight(bool isWeak)
    {
        var ground = does == "hides" ? SparringGround.Open(creature, map: SparringGround.StoneRoom) : SparringGround.Open(creature);
        var hero = ground.AddHero(0, -4);
        hero.ChangeWeapon(0);
        hero.m_AttackCtrl!.SetCanAttack(false);
        var prey = IsFriend ? AddDummy(ground) : hero;
        // Its beam goes to its master.
        if (creature == Imp)
            AddIdle(ground, Master, -8);
        hero.m_EntityData.MaxHP = Plenty;
        hero.OnHitted += OnHit;
        var fighter = Add(ground, hero, isWeak);
        var log = new ShotLog();
        log.Watch(prey);
        var aims = new AimWatch(log);
        var wasAttacking = false;
        var position = fighter?.position ?? default;
        for (var frame = 0; frame < Half; frame++)
        {
            Move(prey, isWeak ? frame + Half : frame);
            // Some burst, and that is their attack.
            if (!fighter.Exists() || fighter.GetIsDead())
                fighter = Add(ground, hero, isWeak);
            prey.m_EntityData.CurrentHP = Plenty;
            Singletons.Get<GameLoop>().RunFrame();
            log.Follow();
            if (fighter.Exists())
            {
                Walked += Vector3.Distance(position, fighter.position);
                position = fighter.position;
                aims.Follow(fighter);
            }

            // Some kill at one blow.
            if (IsFriend && prey.GetIsDead())
            {
                Life += Plenty;
                prey = AddDummy(ground);
                log.Watch(prey);
            }

            var isAttacking = fighter.Exists() && fighter.m_AttackCtrl?.GetAttacking() == true;
            if (isAttacking && !wasAttacking)
                attacks++;
            wasAttacking = isAttacking;
        }

        Shots += log.Shots.Count;
        Astray.UnionWith(aims.Astray);
        Aims.AddRange(log.Shots.Take(MostAims).Select(static shot => $"{shot.Weapon}@{MathF.Round(shot.Heading)}"));
        Thrown += log.Shots.Count(static shot => shot.DistanceFlown > Flies);
        Met += log.Shots.Count(static shot => shot.DistanceFlown > Flies && shot.Hits > 0);
        ground.Close();
        Singletons.Get<GameLoop>().RunFrame();
    }

    private EntityBase AddDummy(SparringGround ground)
    {
        var dummy = AddIdle(ground, Dummy, 0);
        dummy.m_EntityData.MaxHP = Plenty;
        dummy.OnHitted += OnHit;
        return dummy;
    }

    private static EntityBase AddIdle(SparringGround ground, [IdOf("Character_Char")] int character, float z)
    {
        var idler = ground.Add(character, 0, z)!;
        ((EntityCallBase)idler).GetAI()?.DeInit();
        return idler;
    }

    private EntityBase? Add(SparringGround ground, EntityHero hero, bool isWeak)
    {
        var fighter = IsFriend ? Call(hero) : ground.Add(creature, 0, Top);
        if (fighter is null)
            return null;
        fighter.m_EntityData.MaxHP = Plenty;
        fighter.m_EntityData.CurrentHP = isWeak ? Plenty / 4 : Plenty;
        return fighter;
    }

    private EntityBase? Call(EntityHero hero)
    {
        if (Row.TypeID == Pet)
        {
            SkillAloneBase.Create("SkillAlone1027")!.Install(hero, new() { Args = [$"{creature}"] }, 1, 0);
            return GameLogic.Release.Entity.GetBabys().FirstOrDefault();
        }

        EntityBase? helper = null;
        hero.CreatePartBody(creature, Vector3.Zero, 0, GameLogic.GetHeroAttackBase(1), 1, made => helper = made);
        return helper;
    }

    /// <summary>Who walks goes round and round: whoever turns back is hit by what was shot at where he was.</summary>
    private void Move(EntityBase prey, int frame)
    {
        if (does == "hides")
            prey.SetPosition(behindStone);
        else if (does == "stands")
            prey.SetPosition(places[frame / Stays % places.Length]);
        else if (frame % Half == 0)
            prey.SetPosition(left);
        if (does != "walks" || frame % Often != 0)
            return;
        var heading = 360f * frame / Round;
        if (prey is EntityHero hero)
            SkillRing.Steer(hero, heading);
        else
            prey.SetPosition(prey.position + Utils.GetDirection(heading) * (Pace * Often / Second));
    }

    private void OnHit(EntityBase? by, long change, HitStruct hit)
    {
        if (change >= 0)
            return;
        hits++;
        Life -= change;
        Means.Add(hit.bulletdata?.weapon is { } weapon ? $"{weapon.WeaponID}" : hit.sourcetype.ToString()[1..].ToLowerInvariant());
        if (hit.bulletdata?.bullet is { } shot && GameLogic.Self?.m_Body?.HeadTopEffect is { } head)
            Overhead = Math.Max(Overhead, shot.Transform.Position.Y - head.Position.Y);
        // What takes a share is marked, and comes alone.
        if (hit.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2 or HitSourceType.eSkill && -change < Share)
            CountAtOnce(-change);
    }

    private void CountAtOnce(long life)
    {
        latestHits.Enqueue((GameTime.FrameCount, life));
        while (latestHits.Peek().Frame <= GameTime.FrameCount - Moment)
            latestHits.Dequeue();
        AtOnce = Math.Max(AtOnce, latestHits.Sum(static hit => hit.Life));
    }
}
