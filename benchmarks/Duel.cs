using System.Globalization;
using System.Numerics;
using Engine;
using Game.Battle;
using TableTool;

namespace Benchmarks;

/// <summary>A creature against somebody who never falls, for a minute: half of it with all its life, half of it nearly dead.</summary>
public sealed class Duel([IdOf("Character_Char")] int creature, string does)
{
    /// <summary>Kinds of characters: the hero, pets, and helpers whom he calls.</summary>
    public const int Hero = 1;
    private const int Pet = 31, Helper = 32;

    private const int Second = 60, Half = 30 * Second, Turns = 2 * Second, Stays = 10 * Second, Dummy = 3003;
    private const long Plenty = 100000;
    private const float Pace = 3.5f;

    /// <summary>What flies less far stays where it was made: a beam, a mark, a mine.</summary>
    private const float Flies = 1;

    /// <summary>Where one stands still, one after the other; the creature begins in the middle.</summary>
    private static readonly Vector3[] places = [new(0, 0, -4), new(3, 0, 4), new(-4, 0, 0), new(0, 0, -2), new(4, 0, -5), new(-2, 0, 6)];

    /// <summary>The creature is on the other side of the stone.</summary>
    private static readonly Vector3 behind = new(0, 0, -1.7f), before = new(0, 0, 3);

    private int attacks, hits;

    public int Shots { get; private set; }

    /// <summary>What was taken, if a hit that kills takes <see cref="Plenty"/>.</summary>
    public long Life { get; private set; }

    /// <summary>Shots that flew, and how many of them hurt.</summary>
    public int Thrown { get; private set; }

    /// <inheritdoc cref="Thrown"/>
    public int Met { get; private set; }

    /// <summary>Weapons, and what else hurt.</summary>
    public HashSet<string> Means { get; } = [];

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
        prey.m_EntityData.MaxHP = Plenty;
        if (Add(ground, hero) is not { } fighter)
            return;
        fighter.m_EntityData.MaxHP = Plenty;
        fighter.m_EntityData.CurrentHP = isWeak ? Plenty / 4 : Plenty;
        var log = new ShotLog();
        log.Watch(prey);
        prey.OnHitted += OnHit;
        var wasAttacking = false;
        for (var frame = 0; frame < Half; frame++)
        {
            Move(prey, isWeak ? frame + Half : frame);
            prey.m_EntityData.CurrentHP = Plenty;
            // Towers wait for somebody to step on their button.
            if (frame % (2 * Second) == 0)
                GameLogic.Release.MapCreatorCtrl.Event_Button1101?.Invoke();
            Singletons.Get<GameLoop>().Frame();
            log.Follow();
            var isAttacking = fighter.Exists() && fighter.m_AttackCtrl?.GetAttacking() == true;
            attacks += isAttacking && !wasAttacking ? 1 : 0;
            wasAttacking = isAttacking;
        }

        Shots += log.Shots.Count;
        Thrown += log.Shots.Count(static shot => shot.Way > Flies);
        Met += log.Shots.Count(static shot => shot.Way > Flies && shot.Hits > 0);
        ground.Close();
        Singletons.Get<GameLoop>().Frame();
    }

    private static EntityBase AddDummy(SparringGround ground)
    {
        var dummy = ground.Add(Dummy, 0, 0)!;
        ((EntityCallBase)dummy).GetAI()?.DeInit();
        return dummy;
    }

    private EntityBase? Add(SparringGround ground, EntityHero hero)
    {
        if (!IsFriend)
            return ground.Add(creature, 0, does == "hides" ? before.Z : 0);
        EntityBase? friend = null;
        GameLogic.Release.Entity.OnCreateNewEntity += made => friend ??= made.ClassID == creature ? made : null;
        if (Row.TypeID == Helper)
            hero.CreatePartBody(creature, Vector3.Zero, 0, 1, made => friend = made);
        else
            SkillAloneBase.Create("SkillAlone1027")!.Install(hero, new() { Args = [$"{creature}"] }, 1, 0);
        return friend ?? GameLogic.Release.Entity.GetBabys().FirstOrDefault();
    }

    private void Move(EntityBase prey, int frame)
    {
        if (does == "hides")
            prey.SetPosition(behind);
        else if (does == "stands")
            prey.SetPosition(places[frame / Stays % places.Length]);
        else if (prey is EntityHero hero && frame % Turns == 0)
            SkillRing.Steer(hero, frame / Turns % 2 == 0 ? 90 : -90);
        else if (prey is not EntityHero)
            prey.SetPosition(prey.position + new Vector3(frame / Turns % 2 == 0 ? Pace : -Pace, 0, 0) / Second);
    }

    private void OnHit(EntityBase? by, long change, HitStruct hit)
    {
        if (change >= 0)
            return;
        hits++;
        Life -= change;
        Means.Add(hit.bulletdata?.weapon is { } weapon ? $"{weapon.WeaponID}" : hit.sourcetype.ToString()[1..].ToLowerInvariant());
    }
}
