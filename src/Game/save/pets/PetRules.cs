using ClientLogic.Data;
using static Game.Save.LocalSave;

namespace Game.Save;

/// <summary>A step of a pet's awakening.</summary>
/// <param name="Breakthrough">The number of the breakthrough; 0 when the step only brings one more level.</param>
/// <param name="HouseLevel">The level that the pet house needs for the step.</param>
public sealed record WakeStep(int Breakthrough, int HouseLevel, List<RewardData> Costs);

/// <summary>
/// How a pet grows. Windows and server both use these rules, so that the server gives what a window offers, at the price shown.
/// </summary>
public static class PetRules
{
    private const byte Awake = 1;

    /// <summary>The footprints that a new pet takes.</summary>
    public static RewardData FootprintPrice(Character_Baby row) => RewardData.OfItem(row.UnlockCostItemID, row.UnlockCostItemNum);

    /// <summary>The gold that a new pet costs beside its footprints. Some cost none.</summary>
    public static List<RewardData> UnlockPrice(Character_Baby row) =>
        row.UnlockCostMoney > 0 ? [RewardData.OfCurrency(Currency.Gold, row.UnlockCostMoney)] : [];

    /// <summary>The ability at which a pet stops learning until its talent is woken; null when nothing stops it.</summary>
    public static int? DueTalentAbility(DPlayerBabyInfo pet, Character_Baby row) => FirstReached(row.TalentUpSet, pet.UpLevel, pet.Star);

    /// <summary>Whether lessons can still bring a pet anything, perhaps after its talent is woken.</summary>
    public static bool CanLearnMore(DPlayerBabyInfo pet, Character_BabyModel pets) => pet.Star < pets.GetBeanById(pet.BabyID)?.TalentMaxLevel;

    public static List<RewardData> TalentCost(DPlayerBabyInfo pet, Character_Baby row) =>
        EntriesFor(row.TalentUpSet, DueTalentAbility(pet, row)).Costs();

    /// <summary>The ability from which the second talent can be woken; null for a pet that has none.</summary>
    public static int? SecondTalentAbility(Character_Baby row) => row.TalentUp2Set is [var first, ..] ? first.KeyInt : null;

    public static List<RewardData> SecondTalentCost(Character_Baby row) => row.TalentUp2Set.Costs();

    public static bool HasSecondTalent(DPlayerBabyInfo pet) => pet.Up2Level == Awake;

    public static bool MayWakeSecondTalent(DPlayerBabyInfo pet, Character_Baby row) =>
        !HasSecondTalent(pet) && pet.Star >= SecondTalentAbility(row);

    /// <summary>The chance of a lesson, in per cent.</summary>
    /// <param name="easedAbilities">By how many abilities the gods' realm makes it easier.</param>
    /// <param name="soulBonus">What a soul skill adds.</param>
    public static int LessonChance(Character_BabyModel pets, DPlayerBabyInfo pet, int easedAbilities, int soulBonus)
    {
        if (pets.GetTalentChanceRange(pet.BabyID) is not [var low, var high]
            || !pets.GetBabyTalentChance(pet.BabyID).TryGetValue(Math.Clamp(pet.Star - easedAbilities, low, high), out var chance))
            return 0;
        return pet.Star < pets.GetBeanById(pet.BabyID)?.TalentMaxLevel ? Math.Clamp(chance + soulBonus, 0, 100) : chance;
    }

    /// <summary>The level that the pet house needs for a breakthrough of a pet; for stage 0, before the pet can awake at all.</summary>
    public static int HouseLevelFor(Character_BabyWake row, int stage) => row.WakeBreakBuild.EntryAt(stage)?.IntValue ?? 0;

    public static bool MayAwake(DPlayerBabyInfo pet, Character_BabyWake row, int houseLevel) =>
        houseLevel >= HouseLevelFor(row, 0) && HasLearntToAwake(pet, row);

    public static bool HasLearntToAwake(DPlayerBabyInfo pet, Character_BabyWake row) =>
        pet.Star >= row.NeedTalentLevel && pet.Up2Level >= row.Talent2Level;

    /// <summary>The next step of an awakening; null after the last one.</summary>
    public static WakeStep? NextWake(DPlayerBabyInfo pet, Character_BabyWake row)
    {
        if (FirstReached(row.WakeUpSet, pet.Wake2Level, pet.WakeLevel) is { } stage)
            return new(stage, HouseLevelFor(row, stage), EntriesFor(row.WakeUpSet, stage).Costs());
        var level = EntriesFor(row.WakeLevelUpSet, pet.WakeLevel);
        return pet.WakeLevel < row.WakeMaxLevel && level.Length > 0 ? new(Breakthrough: 0, HouseLevel: 0, level.Costs()) : null;
    }

    /// <summary>How many breakthroughs up to the reached one bring gifts. One with several gifts counts once.</summary>
    public static int GetBabyWakeStageNum(Character_BabyWake row, int reached) =>
        (row.SkillSet ?? []).Concat(row.BaseAttributes ?? []).Select(static gift => gift.KeyInt)
            .Where(key => key > 0 && key <= reached).Distinct().Count();

    /// <summary>How many breakthroughs an awakening has.</summary>
    public static int GetWakeMaxStage(Character_BabyWake row) => (row.WakeBreakBuild ?? []).Count(static entry => entry.KeyInt > 0);

    /// <summary>
    /// How many of a pet's footprints a trade takes. A larger pet house makes it cheaper; 0 while the house is too small.
    /// </summary>
    public static int GetNeedMatNum(Character_BabyShop row, int houseLevel) =>
        (row.BuildReq ?? []).Where(entry => entry.KeyInt <= houseLevel).Select(static entry => entry.IntValue).DefaultIfEmpty().Min();

    /// <summary>What ten draws from the pets' basket cost. A month card makes them cheaper.</summary>
    public static int TenDrawsPrice(LocalModelManager tables, PlayerDBVipBox vip, uint now)
    {
        const int fullPrice = 10;
        if (!vip.MonthCardList[PaidCard.Little].IsValidTime(PaidCard.Little, now))
            return fullPrice;
        var price = tables.CardPrivilege.GetBeanById(Privilege.TenDrawsPrice)?.ServerBaseAttr ?? 0;
        return price > 0 ? price : fullPrice;
    }

    /// <summary>The key of the first step that has been reached but not done; null when there is none.</summary>
    private static int? FirstReached(DBCKeyValue[]? steps, int doneStep, int reached) =>
        steps?.Select(static step => (int?)step.KeyInt).Where(key => doneStep < key && key <= reached).Min();

    private static DBCKeyValue[] EntriesFor(DBCKeyValue[]? entries, int? key) => [.. (entries ?? []).Where(entry => entry.KeyInt == key)];
}
