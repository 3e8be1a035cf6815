using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// The bonds between a player's pets, and the soul skills that grow from them. Windows and server both use these rules.
/// </summary>
public sealed class PetSouls(LocalModelManager tables, PDBabyData pets)
{
    /// <summary>States of a bond.</summary>
    public const byte Complete = 1, Claimed = 2;

    /// <summary>Soul skills that help outside of battles.</summary>
    public const int Digging = 11, FreeDreams = 14, MoreRaids = 15, FreeMythRecasts = 16, FreeSuitRecasts = 17, SurerLessons = 18;

    /// <summary>The level of a soul skill that is locked.</summary>
    private const ushort Locked = ushort.MaxValue;

    /// <summary>Conditions in the tables: a pet's ability, a claimed bond, an unlocked soul skill.</summary>
    private const string AbilityCondition = "[宠物能力等级]", BondCondition = "[解锁天赋]", SoulCondition = "[解锁魂技]";

    /// <summary>
    /// The soul skill that makes recasts of equipment free: 6 and 8 are mythical qualities, 7 and 9 those of suits; -1 for none.
    /// </summary>
    public static int FreeRecastSkill(int quality) => quality switch
    {
        6 or 8 => FreeMythRecasts,
        7 or 9 => FreeSuitRecasts,
        _ => -1,
    };

    /// <summary>The pets that belong to a bond, each with the ability that it needs.</summary>
    public static IEnumerable<(int Pet, int Ability)> Members(BabyAchieve bond) =>
        from need in bond.CompleteSet ?? []
        where need.StrValue == AbilityCondition && need.IntArray is [_, _, ..]
        select (need.GetArg(1, -1), need.GetArg(0, 0));

    /// <summary>A soul skill that the player has unlocked, or null.</summary>
    public BabySoulSkillInfo? FindSoul(int soulID) => pets.BabySoulSkillList.FirstOrNull(entry => entry.SkillID == soulID);

    /// <summary>The level of a soul skill; -1 for one that is locked.</summary>
    public int LevelOf(int soulID) => FindSoul(soulID) is { Level: not Locked } entry ? entry.Level : -1;

    /// <summary>The sum of the levels of all soul skills of a type.</summary>
    public int TotalLevelOf(int type)
    {
        var sum = 0;
        foreach (var soul in pets.BabySoulSkillList.AsSpan())
            if (soul.Level != Locked && tables.BabySoul.GetBeanById(soul.SkillID)?.Type == type)
                sum += soul.Level;
        return sum;
    }

    /// <summary>How much a soul skill helps outside of battles at its present level; 0 while it is locked.</summary>
    public int HomeBonusOf(int soulID)
    {
        var level = LevelOf(soulID);
        return level > 0 ? tables.BabySoul.GetBeanById(soulID)?.LevelMapSet.EntryAt(level)?.IntValue ?? 0 : 0;
    }

    /// <summary>Whether all conditions of a soul skill are met. Its price is not asked here.</summary>
    public bool CanOpen(BabySoul soul) => MissingLevels(soul.NeedLockSet).Count == 0 && (soul.NeedLockSet2 ?? []).All(IsMet);

    /// <summary>How many soul lights a level costs.</summary>
    public static int LevelPrice(BabySoul soul, int level) => soul.ConsumeSet.EntryAt(level)?.IntValue ?? 0;

    public bool CanRaise(BabySoul soul)
    {
        var level = LevelOf(soul.ID);
        return level >= 0 && level < soul.MaxLevel && MissingLevels(soul.NeedCondSet).Count == 0;
    }

    /// <summary>The types of soul skills whose levels are too low for some conditions, with what they have and what they need.</summary>
    public List<(int Type, int Level, int Needed)> MissingLevels(DBCKeyValue[]? needs) =>
        [.. from need in needs ?? []
            where need.IntArray is [_, ..]
            let level = TotalLevelOf(need.IntValue)
            let neededLevel = need.GetArg(0, 0)
            where level < neededLevel
            select (need.IntValue, level, neededLevel)];

    /// <summary>The bond that teaches a soul skill; 0 for none.</summary>
    public static int TeachingBondOf(BabySoul soul) =>
        soul.NeedLockSet2?.FirstOrDefault(static need => need.KeyStr == BondCondition)?.IntValue ?? 0;

    public FestivalHotSpotEx? FindBond(int bondID) => pets.BabyAchHotSpotBox.HotSpotList.FirstOrNull(entry => entry.HotSpotID == bondID);

    public bool IsClaimed(int bondID) => FindBond(bondID)?.State == Claimed;

    /// <summary>The chains of bonds that are still locked: they begin when the player has claimed one of certain other bonds.</summary>
    public List<int> LockedChains() => [.. tables.BabyAchieve.GetAllBeans()
        .Where(row => row.OpenNextType is { Length: > 0 } keys && !keys.Any(key => IsClaimed(key.IntValue)))
        .Select(static row => row.Type).Distinct()];

    /// <summary>The bonds that concern a pet: of each chain the first that was not claimed, or the last.</summary>
    public List<FestivalHotSpotEx> BondsOf(int petID)
    {
        var bonds = new List<FestivalHotSpotEx>();
        foreach (var chain in ChainsOf(petID))
            if (FindBond(CurrentBond(chain.First()).ID) is { } bond)
                bonds.Add(bond);
        return bonds;
    }

    /// <summary>Whether a bond can be claimed.</summary>
    /// <param name="petID">Asks only for bonds that concern this pet; -1 for all.</param>
    public bool CanClaimBond(int petID) => ChainsOf(petID).Any(chain => chain.Any(row => FindBond(row.ID)?.State == Complete));

    /// <summary>
    /// The chains of bonds that are open and concern a pet, or all for -1. The first bond of a chain says which pets it is for.
    /// </summary>
    private IEnumerable<IGrouping<int, BabyAchieve>> ChainsOf(int petID)
    {
        var locked = LockedChains();
        return tables.BabyAchieve.GetAllBeans().GroupBy(static row => row.Type)
            .Where(chain => !locked.Contains(chain.Key) && ConcernsPet(chain.First()));

        bool ConcernsPet(BabyAchieve firstBond) => petID == -1 || Members(firstBond).Any(member => member.Pet == petID);
    }

    /// <summary>The bond of a chain that the player is at: the first one that he has not claimed, or the last.</summary>
    /// <param name="row">The first bond of the chain.</param>
    private BabyAchieve CurrentBond(BabyAchieve row)
    {
        while (IsClaimed(row.ID) && tables.BabyAchieve.GetBeanById(row.NextAchieveID) is { } next)
            row = next;
        return row;
    }

    private bool IsMet(DBCKeyValue need) => need.KeyStr switch
    {
        BondCondition => IsClaimed(need.IntValue),
        SoulCondition => FindSoul(need.IntValue) is not null,
        _ => true,
    };
}
