using ClientLogic.Data;
using static Game.Save.LocalSave;

namespace Game.Save;

/// <summary>A step of a pet's awakening.</summary>
/// <param name="Break">The breakthrough that it is; 0 for one more level.</param>
/// <param name="House">The level that the pet house needs for it.</param>
public sealed record WakeStep(int Break, int House, List<RewardData> Costs);

/// <summary>
/// How a pet grows. Windows and server ask the same rules, so that what is offered is also given, at the price that was shown.
/// </summary>
public static class PetRules
{
    private const byte Awake = 1;

    /// <summary>The ability that a pet has to be helped over before it learns on; null when it needs no help.</summary>
    public static int? TalentDue(DPlayerBabyInfo pet, Character_Baby row) => Due(row.TalentUpSet, pet.UpLevel, pet.Star);

    public static List<RewardData> TalentCost(DPlayerBabyInfo pet, Character_Baby row) => At(row.TalentUpSet, TalentDue(pet, row)).Costs();

    /// <summary>The ability from which the second talent can be woken; null for a pet that has none.</summary>
    public static int? SecondFrom(Character_Baby row) => row.TalentUp2Set is [var first, ..] ? first.KeyInt : null;

    public static List<RewardData> SecondCost(Character_Baby row) => row.TalentUp2Set.Costs();

    public static bool HasSecond(DPlayerBabyInfo pet) => pet.Up2Level == Awake;

    public static bool MayWakeSecond(DPlayerBabyInfo pet, Character_Baby row) => !HasSecond(pet) && pet.Star >= SecondFrom(row);

    /// <summary>The chance of a lesson, in per cent.</summary>
    /// <param name="eased">By how many abilities the gods' realm makes it easier.</param>
    /// <param name="soul">What a soul skill adds.</param>
    public static int LessonChance(Character_BabyModel pets, DPlayerBabyInfo pet, int eased, int soul)
    {
        if (pets.GetTalentChanceRange(pet.BabyID) is not [var low, var high]
            || !pets.GetBabyTalentChance(pet.BabyID).TryGetValue(Math.Clamp(pet.Star - eased, low, high), out var chance))
            return 0;
        return pet.Star < pets.GetBeanById(pet.BabyID)?.TalentMaxLevel ? Math.Clamp(chance + soul, 0, 100) : chance;
    }

    /// <summary>The level that the pet house needs before a pet awakes at all, or takes a breakthrough.</summary>
    public static int HouseFor(Character_BabyWake row, int stage) => row.WakeBreakBuild.At(stage)?.IntValue ?? 0;

    public static bool MayAwake(DPlayerBabyInfo pet, Character_BabyWake row, int house) =>
        house >= HouseFor(row, 0) && HasLearntToAwake(pet, row);

    public static bool HasLearntToAwake(DPlayerBabyInfo pet, Character_BabyWake row) =>
        pet.Star >= row.NeedTalentLevel && pet.Up2Level >= row.Talent2Level;

    /// <summary>What comes next in an awakening; null when there is nothing more.</summary>
    public static WakeStep? NextWake(DPlayerBabyInfo pet, Character_BabyWake row)
    {
        if (Due(row.WakeUpSet, pet.Wake2Level, pet.WakeLevel) is { } stage)
            return new(stage, HouseFor(row, stage), At(row.WakeUpSet, stage).Costs());
        var level = At(row.WakeLevelUpSet, pet.WakeLevel);
        return pet.WakeLevel < row.WakeMaxLevel && level.Length > 0 ? new(0, 0, level.Costs()) : null;
    }

    /// <summary>How many breakthroughs of an awakening bring gifts, up to one. Some bring two.</summary>
    public static int GetBabyWakeStageNum(Character_BabyWake row, int reached) =>
        (row.SkillSet ?? []).Concat(row.BaseAttributes ?? []).Select(static gift => gift.KeyInt)
            .Where(key => key > 0 && key <= reached).Distinct().Count();

    /// <summary>How many breakthroughs an awakening has.</summary>
    public static int GetWakeMaxStage(Character_BabyWake row) => (row.WakeBreakBuild ?? []).Count(static entry => entry.KeyInt > 0);

    /// <summary>How much of its footprint a trade takes; the pet house makes it cheaper. 0 while the house is too small.</summary>
    public static int GetNeedMatNum(Character_BabyShop row, int house) =>
        (row.BuildReq ?? []).Where(entry => entry.KeyInt <= house).Select(static entry => entry.IntValue).DefaultIfEmpty().Min();

    /// <summary>What ten draws from the pets' basket cost. A month card makes them cheaper.</summary>
    public static int TenDraws(LocalModelManager tables, PlayerDBVipBox vip, uint now) =>
        vip.MonthCardList[PaidCard.Little].IsValidTime(PaidCard.Little, now)
            && tables.CardPrivilege.GetBeanById(Privilege.Basket) is { ServerBaseAttr: > 0 and var price }
            ? price
            : 10;

    /// <summary>The first key that was not done yet and is reached.</summary>
    private static int? Due(DBCKeyValue[]? steps, int done, int reached) =>
        steps?.Select(static step => (int?)step.KeyInt).Where(key => done < key && key <= reached).Min();

    private static DBCKeyValue[] At(DBCKeyValue[]? entries, int? key) => [.. (entries ?? []).Where(entry => entry.KeyInt == key)];
}
