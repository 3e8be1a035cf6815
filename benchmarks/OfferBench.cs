using Game.Battle;
using Game.Core;
using Game.Save;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>
/// What a card is worth to heroes who have learned others before, with each kind of weapon. It lists the cards that make them weaker.
/// </summary>
public static class OfferBench
{
    /// <summary>Measures what one hero is offered in a process of its own.</summary>
    public const string Part = "offer-part";

    /// <summary>Heroes of each kind, and how many of their offers each of them tries.</summary>
    private const int Heroes = 8, Tries = 40;

    /// <summary>Fights with the same skills, since chance decides much in a single one.</summary>
    private const int Fights = 2;

    /// <summary>By so much a mean can be wrong.</summary>
    private const double Doubt = 0.05;

    /// <summary>A part of his life that counts for nothing: who loses less does not live longer.</summary>
    private const double Scratch = 0.1;

    private static readonly (int Kind, string Name)[] weapons = [(101, "bow"), (102, "crossbow"), (103, "spear")];

    /// <summary>How many skills the heroes have learned.</summary>
    private static readonly int[] learnedCounts = [0, 3, 6, 12];

    private static readonly SkillRing ring = new([3003, 3001, 3003, 3001, 3003], 10 * SkillRing.Second);

    /// <param name="only">Skills by number; all that gods teach when there is none.</param>
    public static void Run(int[] only)
    {
        var heroes =
            from weapon in weapons
            from count in learnedCounts
            from number in Enumerable.Range(1, Heroes)
            select (Weapon: weapon.Name, Words: (string[])[Part, $"{weapon.Kind}", $"{count}", $"{number}", .. only.Select(static id => $"{id}")]);
        var worths = heroes.AsParallel().WithDegreeOfParallelism(ChapterBench.Processes).SelectMany(static hero =>
        {
            using var process = Again.Start(hero.Words);
            return process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(line => (hero.Weapon, Skill: line.Split(' ')[0], Worth: double.Parse(line.Split(' ')[1])));
        }).ToLookup(static offer => (offer.Weapon, offer.Skill), static offer => offer.Worth);

        SkillRing.Begin(1);
        var skills = LocalModelManager.Instance.Skill_skill;
        foreach (var card in worths.OrderBy(Enumerable.Average))
            if (only.Length > 0 || card.Average() < 1 - Doubt)
                Console.WriteLine($"{100 * card.Average() - 100,4:F0} %  {card.Key.Weapon,-8}  {card.Key.Skill} "
                    + $"{skills.GetBeanById(int.Parse(card.Key.Skill))!.SkillName}  ({card.Count()} heroes)");
    }

    /// <summary>Lets a hero learn so many skills by chance, and measures what others would add.</summary>
    public static void Measure(int weaponKind, int learnedCount, int number, int[] only)
    {
        var chance = new XRandom(number);
        var (learned, offers) = DrawHero(weaponKind, learnedCount, number, chance);
        offers = [.. offers.OrderBy(_ => chance.nextDouble())];
        var plain = Play(learned);
        foreach (var skill in only.Length > 0 ? offers.Intersect(only) : offers.Take(Tries))
        {
            var with = Play([.. learned, skill]);
            // Whoever is healed more than he was hurt has lost nothing.
            var life = (Math.Max(0, plain.Lost) + Scratch) / (Math.Max(0, with.Lost) + Scratch);
            Console.WriteLine($"{skill} {with.Damage / plain.Damage * life:F3}");
        }

        SkillFight Play(int[] skills) => Enumerable.Range(number, Fights)
            .Select(seed => ring.Play(seed, Heroes + Fights, Outfit.WeaponOf(weaponKind), skills))
            .Aggregate(static (sum, fight) => sum.Add(fight));
    }

    private static (int[] Learned, int[] Offers) DrawHero(int weaponKind, int learnedCount, int seed, XRandom chance)
    {
        var ground = SkillRing.Begin(seed);
        LocalSave.Instance.mEquip.equipsuit_box.Add(Outfit.WeaponOf(weaponKind), 0);
        var hero = ground.AddHero(0, -3);
        for (var i = 0; i < learnedCount; i++)
        {
            var offers = OffersFor(hero);
            hero.AddSkillInternal(offers[chance.nextInt(offers.Length)], 1);
        }

        return ([.. hero.GetSkillList()], OffersFor(hero));
    }

    private static int[] OffersFor(EntityHero hero) =>
    [
        .. LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Where(row => (SkillGiver.IsGod(row.SkillType) || row.SkillType == SkillGiver.GodRoom) && hero.CanGain(row.SkillID))
            .Select(static row => row.SkillID),
    ];
}
