using ClientLogic.Data;

namespace Game.Save;

/// <summary>What offers ask about a player. Client and server both use it, each with its own records.</summary>
/// <param name="Tables">The tables of the offers and of their conditions.</param>
/// <param name="Run">The player's progress.</param>
/// <param name="Buildings">The buildings of his tribe.</param>
/// <param name="Slots">His custom data, by <see cref="PlayerSlot"/>.</param>
/// <param name="Level">The hero's level.</param>
/// <param name="HasPaid">Whether he has ever bought something for money.</param>
/// <param name="ServerOpened">When his server opened, in seconds since 1970.</param>
/// <param name="Now">The present time, in seconds since 1970.</param>
/// <param name="Package">The build that he plays. Some builds lack some offers.</param>
public sealed record Buyer(LocalModelManager Tables, DPlayerGameRunData Run, CustomArray<BuildListInfo> Buildings,
    int[] Slots, int Level, bool HasPaid, long ServerOpened, long Now, string Package = "")
{
    public const string NormalWeekCondition = "[解锁普通周目]", EliteWeekCondition = "[解锁精英周目]",
        BuildingCondition = "[建筑开放]", FirstPaymentCondition = "[首充]";

    private const string FixedDateKey = "[固定日期]", AfterOpeningKey = "[开服日期]";
    private const int BasketRow = 10104; // a row of Config_config: the pack that holds all packs of the day

    /// <summary>Rows of Config_config that say which builds of the game lack some packs or offers, and which ones.</summary>
    internal const int WithheldPacksRow = 10054, WithheldOffersRow = 10055;

    private int Journey => Run.GetMaxWeeks(Station.Story);

    /// <summary>The pedlar's offers: one for each of his things, and last the one that holds all of them.</summary>
    public int[] PedlarOffers
    {
        get
        {
            var gifts = Tables.WeeksDieGift.GetBeanById(Slots[PlayerSlot.HelpOffer])?.WeekGiftIDNew;
            return gifts is [{ IntArray: [.. var singles, _], IntValue: var combined }, ..] ? [.. singles, combined] : [];
        }
    }

    /// <summary>The pack that holds all packs of the day.</summary>
    public int BasketOfToday => Tables.Config_config.GetValue<int>(BasketRow);

    /// <summary>The step of the gods' realm whose reward is next, from 1.</summary>
    private int RealmStep => Tables.Gods_PunishReward.NextRewardStep(Run.SkillGodsRewardList);

    /// <summary>Whether a pack is sold to the player now.</summary>
    public bool IsOnSale(PayGift? pack) => SecondsLeft(pack) > 0 && IsMetOrNone(pack?.Condition);

    /// <summary>Whether a pack that is only sold on some days after the server's opening is sold now.</summary>
    [ForScripts]
    public bool IsInServerDays(PayGift? pack) =>
        pack?.OpenServerDateLimit is [var from, var to, ..] && SecondsOf(from) < Now && Now < SecondsOf(to);

    /// <summary>For how many more seconds a pack is sold; -1 when it is not on sale.</summary>
    public long SecondsLeft(PayGift? pack)
    {
        if (pack is not { DateTimeLimit: [var first, var last, ..] } || Now <= SecondsOf(first)
            || IsWithheld(WithheldPacksRow, pack.ID) || !IsForJourney(pack))
            return -1;
        var secondsLeft = SecondsOf(last) - Now;
        if (pack.OpenServerDateLimit is not [var from, var to, ..])
            return secondsLeft;
        return Now > SecondsOf(from) ? Math.Min(secondsLeft, SecondsOf(to) - Now) : -1;
    }

    /// <summary>For how many more seconds an offer can be sold; -1 when it cannot be sold now.</summary>
    public long SecondsLeft(PreciseGift? offer)
    {
        if (offer is null || IsWithheld(WithheldOffersRow, offer.ID))
            return -1;
        if (offer.Condition is [{ StrValue: NormalWeekCondition or EliteWeekCondition } week, ..] && !IsMet(week))
            return -1;
        var from = ReadTimes(offer.OpenTime);
        var to = ReadTimes(offer.EndTime);
        if (from.Fixed is not { } start || to.Fixed is not { } end)
            return -1;
        if (Now <= start || Now >= end)
            return -1;
        if (from.Opening is not { } first || to.Opening is not { } last)
            return end - Now;
        return Now > first && Now < last ? Math.Min(end, last) - Now : -1;
    }

    public bool IsMet(DBCKeyValue[]? conditions) => conditions is [var condition, ..] && IsMet(condition);

    /// <summary>Whether a condition is met, or there is none.</summary>
    public bool IsMetOrNone(DBCKeyValue[]? conditions) => conditions is not { Length: > 0 } || IsMet(conditions);

    /// <summary>Whether what has just happened meets the condition of an offer.</summary>
    /// <param name="kind">The kind of condition that it can meet.</param>
    /// <param name="value">The new number, for a condition that names a range.</param>
    public bool IsMetBy(DBCKeyValue condition, string kind, int value) => condition.StrValue == kind
        && (kind is NormalWeekCondition or EliteWeekCondition or BuildingCondition or FirstPaymentCondition
            ? IsMet(condition)
            : IsWithin(condition, value));

    public LuaPreciseGiftDataInfo RecordOf(PreciseGift offer) =>
        offer.GiftID < Run.PreciseGiftData.GiftList.GetMaxNum() ? Run.PreciseGiftData.GiftList[offer.GiftID] : new();

    /// <summary>Whether the player's record belongs to the present edition of an offer, not to an earlier one.</summary>
    public bool IsCurrent(PreciseGift offer) => RecordOf(offer).UpdateTime == (uint)offer.UpdateTime;

    public bool IsActive(PreciseGift offer) => RecordOf(offer).EndTime != uint.MaxValue && Now < EndOf(offer);

    /// <summary>For how many more seconds an open offer stays; int.MaxValue for one that does not close.</summary>
    public int OpenSecondsLeft(PreciseGift offer)
    {
        var seconds = Math.Min(SecondsLeft(offer), EndOf(offer) - Now);
        return (int)Math.Min(int.MaxValue, seconds);
    }

    /// <summary>Whether an offer is open to the player now; it may still be sold out.</summary>
    public bool IsOnSale(PreciseGift offer) => IsActive(offer) && SecondsLeft(offer) > 0;

    /// <summary>
    /// Whether nothing is left of an offer. The pedlar sells his things one by one or all in one offer: once the player has bought in one
    /// way, the other one is sold out.
    /// </summary>
    public bool IsSoldOut(PreciseGift offer)
    {
        if (IsBoughtOut(offer))
            return true;
        if (offer.ShowType != OpenOffers.AfterDefeats || PedlarOffers is not [.. var singles, var combined])
            return false;
        var alternatives = offer.ID == combined ? singles : [combined];
        return alternatives.Select(Tables.PreciseGift.GetBeanById).OfType<PreciseGift>().Any(IsBoughtOut);
    }

    public int TimesBought(PayGift pack) =>
        pack.ResetType < Run.PayGiftData.GiftTypeList.GetMaxNum() ? Run.PayGiftData.GiftTypeList[pack.ResetType].FlagList[pack.GiftID] : 0;

    /// <summary>Whether nothing is left of a pack. Packs of the day are sold one by one or together in a basket, never both.</summary>
    public bool IsSoldOut(PayGift pack)
    {
        if (IsBoughtOut(pack))
            return true;
        if (!pack.IsDailyPack)
            return false;
        var basket = BasketOfToday;
        var dailyPacks = Tables.PayGift.GetAllBeans().FindAll(static other => other.IsDailyPack);
        return pack.ID == basket
            ? dailyPacks.Exists(other => other.ID != basket && TimesBought(other) > 0)
            : dailyPacks.Exists(other => other.ID == basket && IsBoughtOut(other));
    }

    /// <summary>Whether the player has bought this very offer as often as it is sold.</summary>
    public bool IsBoughtOut(PreciseGift offer) => offer.LimitCount != byte.MaxValue && RecordOf(offer).BuyCount >= offer.LimitCount;

    /// <inheritdoc cref="IsBoughtOut(PreciseGift)"/>
    public bool IsBoughtOut(PayGift pack) => pack.LimitCount != byte.MaxValue && TimesBought(pack) >= pack.LimitCount;

    private bool IsForJourney(PayGift pack) =>
        pack.WeekID is not { Length: > 0 } journeys
        || Array.Exists(journeys, journey => journey.IntValue == -1 || journey.IntValue == Journey);

    /// <summary>When an open offer closes. Offers for a character stay open.</summary>
    private long EndOf(PreciseGift offer) => offer.ShowType == OpenOffers.OfCharacter ? long.MaxValue : RecordOf(offer).EndTime;

    private bool IsMet(DBCKeyValue condition) => condition.StrValue switch
    {
        "[主角等级]" => IsWithin(condition, Level),
        FirstPaymentCondition => HasPaid,
        "[普通副本死亡次数]" => IsWithin(condition, Slots[PlayerSlot.Defeats]),
        "[精英副本死亡次数]" => IsWithin(condition, Slots[PlayerSlot.HeroDefeats]),
        "[秘境副本死亡次数]" => IsWithin(condition, Slots[PlayerSlot.RealmDefeats]),
        NormalWeekCondition => HasReached(condition.IntArray, Station.Story),
        EliteWeekCondition => HasReached(condition.IntArray, Station.HeroRoad),
        "[秘境神罚值]" => IsWithin(condition, RealmStep),
        BuildingCondition => condition.IntArray is [var type, var level, ..]
            && Buildings.FirstOrNull(building => building.BuildType == type)?.Level >= level,
        "[大工匠槽位等级]" => condition.IntArray is [var slot, var level, ..]
            && Run.Artizan.UseArtizan.FirstOrNull(artifact => artifact.Slot == slot)?.Level >= level,
        _ => false,
    };

    private static bool IsWithin(DBCKeyValue condition, int value) =>
        condition.IntArray is [var min, var max, ..] && min <= value && value <= max;

    /// <summary>
    /// Whether the player has come to a chapter of a journey. The goal may also name a later chapter, which he must not have passed.
    /// </summary>
    private bool HasReached(int[]? goal, int mode)
    {
        var week = Run.GetMaxWeeks(mode);
        var stage = Run.GetWeeksInfo(mode, week).CurStage;
        if (goal is not [var from, var fromStage, ..])
            return false;
        var hasCome = from <= week || (from == week + 1 && stage >= fromStage);
        var hasPassed = goal is [_, _, var to, var toStage, ..] && (to <= week || (to == week + 1 && stage > toStage));
        return hasCome && !hasPassed;
    }

    private bool IsWithheld([IdOf("Config_config")] int constant, int id) =>
        Package.Length > 0 && Tables.Config_config.GetNoteStrsList(constant).Contains(Package)
            && Tables.Config_config.GetValueList(constant).Contains(id);

    /// <summary>
    /// The moments that a table names: one by its date, and one by the days since the server opened. Either may be missing.
    /// </summary>
    private (long? Fixed, long? Opening) ReadTimes(DBCKeyValue[]? times)
    {
        var date = (long?)null;
        var opening = (long?)null;
        foreach (var time in times ?? [])
            if (time is { KeyStr: FixedDateKey, IntArray: [var year, var month, var day, var hour, var minute, var second, ..] })
                date = SecondsOf(new LocalSave.DateTimeClass(year, month, day, hour, minute, second));
            else if (time is { KeyStr: AfterOpeningKey, IntArray: [var days, var hours, var minutes, var seconds, ..] })
                opening = SecondsOf(new LocalSave.OpenServerDateClass(days, hours, minutes, seconds));
        return (date, opening);
    }

    private static long SecondsOf(LocalSave.DateTimeClass date) =>
        TimeAPI.GetSecondsByTime(date.year, date.month, date.day, date.hour, date.minute, date.second);

    /// <summary>A time after the server's opening, in seconds since 1970. Day 1 is the day of the opening.</summary>
    private long SecondsOf(LocalSave.OpenServerDateClass time) =>
        ServerOpened - TimeAPI.Day + time.day * (long)TimeAPI.Day + time.hour * TimeAPI.Hour + time.minute * 60 + time.second;
}
