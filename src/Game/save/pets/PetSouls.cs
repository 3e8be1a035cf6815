using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// The bonds between a player's pets, and the soul skills that grow from them. Windows and server ask the same rules.
/// </summary>
public sealed class PetSouls(LocalModelManager tables, PDBabyData pets)
{
    /// <summary>States of a bond.</summary>
    public const byte Complete = 1, Claimed = 2;

    private const ushort None = ushort.MaxValue;
    private const string Ability = "[宠物能力等级]", Bond = "[解锁天赋]", Soul = "[解锁魂技]";

    /// <summary>Soul skills that also help at home.</summary>
    public const int Digging = 11, FreeDreams = 14, MoreRaids = 15, FreeMythRecasts = 16, FreeSuitRecasts = 17, SurerLessons = 18;

    /// <summary>The soul skill that makes recasts of a quality free; -1 for none.</summary>
    public static int FreeRecastsOf(int quality) => quality switch { 6 or 8 => FreeMythRecasts, 7 or 9 => FreeSuitRecasts, _ => -1 };

    /// <summary>A pet that belongs to a bond, with the ability that it needs.</summary>
    public static IEnumerable<(int Pet, int Ability)> Members(BabyAchieve bond) =>
        from need in bond.CompleteSet ?? []
        where need.StrValue == Ability && need.IntArray is [_, _, ..]
        select (need.GetArg(1, -1), need.GetArg(0, 0));

    /// <summary>A soul skill that the player has unlocked, or null.</summary>
    public BabySoulSkillInfo? Find(int soul) => pets.BabySoulSkillList.FirstOrNull(mine => mine.SkillID == soul);

    /// <summary>The level of a soul skill; -1 for one that is locked.</summary>
    public int LevelOf(int soul) => Find(soul) is { Level: not None and var level } ? level : -1;

    /// <summary>All levels of one kind together.</summary>
    public int TypeLevel(int type)
    {
        var sum = 0;
        foreach (var soul in pets.BabySoulSkillList.AsSpan())
            if (soul.Level != None && tables.BabySoul.GetBeanById(soul.SkillID)?.Type == type)
                sum += soul.Level;
        return sum;
    }

    /// <summary>How far a soul skill helps at home, as trades and lessons count it.</summary>
    public int UseOf(int soul)
    {
        var level = LevelOf(soul);
        return level > 0 ? tables.BabySoul.GetBeanById(soul)?.LevelMapSet.At(level)?.IntValue ?? 0 : 0;
    }

    /// <summary>Whether all that has to come before a soul skill is there. Its price is another matter.</summary>
    public bool CanOpen(BabySoul soul) => Unmet(soul.NeedLockSet).Count == 0 && (soul.NeedLockSet2 ?? []).All(need => need.KeyStr switch
    {
        Bond => IsClaimed(need.IntValue),
        Soul => Find(need.IntValue) is not null,
        _ => true,
    });

    /// <summary>Soul lights that lead to a level from the one before it.</summary>
    public static int PointsFor(BabySoul soul, int level) => soul.ConsumeSet.At(level)?.IntValue ?? 0;

    public bool CanRaise(BabySoul soul)
    {
        var level = LevelOf(soul.ID);
        return level >= 0 && level < soul.MaxLevel && Unmet(soul.NeedCondSet).Count == 0;
    }

    /// <summary>The kinds that are not far enough, with their levels and what is asked for.</summary>
    public List<(int Type, int Level, int Needed)> Unmet(DBCKeyValue[]? needs) =>
        [.. from need in needs ?? []
            where need.IntArray is [_, ..]
            let level = TypeLevel(need.IntValue)
            where level < need.GetArg(0, 0)
            select (need.IntValue, level, need.GetArg(0, 0))];

    /// <summary>The bond that teaches a soul skill; 0 for none.</summary>
    public static int TaughtBy(BabySoul soul) => soul.NeedLockSet2?.FirstOrDefault(static need => need.KeyStr == Bond)?.IntValue ?? 0;

    public FestivalHotSpotEx? FindBond(int bond) => pets.BabyAchHotSpotBox.HotSpotList.FirstOrNull(mine => mine.HotSpotID == bond);

    public bool IsClaimed(int bond) => FindBond(bond)?.State == Claimed;

    /// <summary>Chains of bonds that begin only once one of certain others has been claimed.</summary>
    public List<int> LockedChains() => [.. tables.BabyAchieve.GetAllBeans()
        .Where(row => row.OpenNextType is { Length: > 0 } keys && !keys.Any(key => IsClaimed(key.IntValue)))
        .Select(static row => row.Type).Distinct()];

    /// <summary>The bonds that concern a pet: of each chain the first that was not claimed, or the last.</summary>
    public List<FestivalHotSpotEx> BondsOf(int pet) =>
        [.. ChainsOf(pet).Select(chain => FindBond(Current(chain.First()).ID)).OfType<FestivalHotSpotEx>()];

    /// <summary>Whether a bond waits to be claimed: one that concerns a pet, or for -1 any.</summary>
    public bool HasClaim(int pet) => ChainsOf(pet).Any(chain => chain.Any(row => FindBond(row.ID)?.State == Complete));

    /// <summary>The first bond of a chain says whose it is.</summary>
    private IEnumerable<IGrouping<int, BabyAchieve>> ChainsOf(int pet)
    {
        var locked = LockedChains();
        return tables.BabyAchieve.GetAllBeans().GroupBy(static row => row.Type)
            .Where(chain => !locked.Contains(chain.Key) && (pet == -1 || Members(chain.First()).Any(member => member.Pet == pet)));
    }

    private BabyAchieve Current(BabyAchieve row)
    {
        while (IsClaimed(row.ID) && tables.BabyAchieve.GetBeanById(row.NextAchieveID) is { } next)
            row = next;
        return row;
    }
}
