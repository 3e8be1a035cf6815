/*
 * Answers calls made by the names that scripts know, mostly by handing them to the object that
 * does the work: season editions, equipment, offers, pet souls, card draws or the purse. The rest
 * changes userInfo directly, and such a change is usually followed by userInfo.Refresh or
 * SaveUserInfo. Experience and diamonds are held twice, as the real amount and as a Show_ amount
 * that can lag behind it while a gain is on its way. A log-in goes from TryLogin to TryLoginServer
 * with the user in temporary fields, which RefreshUserIDFromTemp then takes over. Marks of seen
 * skills and pet levels are written both to the device and to the custom data.
 */
using System.Numerics;
using ClientLogic.Data;
using Game.App;
using Game.Battle;
using Game.Core;
using Game.Services;
using Game.Ui;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The same for the small festival: its mornings, or its errands.</summary>
    public bool HaveAprilFestQuestRed([IdOf("EventCalendar")] int CarnivalID, int DayIndex, int Type) => HasQuestReward(QuestSource.BlossomMornings with { Event = CarnivalID }, DayIndex, Type);

    public bool IsOffSeasonA() => SeasonEdition.A.IsOff;

    public bool IsOffSeasonB() => SeasonEdition.B.IsOff;

    /// <summary>
    /// The edition supplies the id of its eve event, and the calendar check decides, so an eve
    /// counts as open by the same rule as other carnivals.
    /// </summary>
    public bool IsSeasonEveA() => IsCarnivalOpen(SeasonEdition.A.Eve);

    public bool IsSeasonEveB() => IsCarnivalOpen(SeasonEdition.B.Eve);

    public bool IsSaiJiOpenNewWeek() => SeasonEdition.A.HasNewWeek;

    public bool IsNewSaiJiOpenNewWeek() => SeasonEdition.B.HasNewWeek;

    /// <inheritdoc cref="SeasonEdition.HasTask"/>
    public bool IsHaveSaiJiQuestRed(int except, SeasonEdition.Tasks which) => Badges.ShowsSeasons && SeasonEdition.A.HasTask(except, which);

    /// <inheritdoc cref="SeasonEdition.HasTask"/>
    public bool IsHaveNewSaiJiQuestRed(int except, SeasonEdition.Tasks which) => Badges.ShowsSeasons && SeasonEdition.B.HasTask(except, which);

    /// <inheritdoc cref="SeasonEdition.HasBox"/>
    public bool IsHaveSaiJiBoxRed(int except) => Badges.ShowsSeasons && SeasonEdition.A.HasBox(except);

    /// <inheritdoc cref="SeasonEdition.HasBox"/>
    public bool IsHaveNewSaiJiBoxRed(int except) => Badges.ShowsSeasons && SeasonEdition.B.HasBox(except);

    /// <summary>
    /// The switch for season badges is asked first. While it is off the answer is false and the
    /// edition is not looked at.
    /// </summary>
    public bool IsHaveSaiJiRankRed() => Badges.ShowsSeasons && SeasonEdition.A.HasRankReward;

    public bool IsHaveNewSaiJiRankRed() => Badges.ShowsSeasons && SeasonEdition.B.HasRankReward;

    public bool IsHaveSaiJiAdditionRed() => Badges.ShowsSeasons && SeasonEdition.A.HasBlessing;

    public bool IsHaveNewSaiJiAdditionRed() => Badges.ShowsSeasons && SeasonEdition.B.HasBlessing;

    /// <summary>
    /// Turns the eve event into the type of its score boxes. Another event gives 0, which fails the
    /// test "&gt; 0", so the answer is false before ScoreBoxes.Of is asked. A new eve needs its own
    /// arm here, and a type that ScoreBoxes.Of knows.
    /// </summary>
    public bool IsHaveSaiJiQianXiBoxRed([IdOf("EventCalendar")] int eve) =>
        Badges.ShowsSeasons && (eve switch { GameEvent.SeasonEve => ScoreBoxes.EveTasks, GameEvent.SeasonEve2 => ScoreBoxes.EveTasks2, _ => 0 }) is > 0 and var type
        && HasScoreBox(ScoreBoxes.Of(type)!);

    /// <summary>What the back key does, the newest first. Windows add how they close, and take it back when they have.</summary>
    public IReadOnlyList<Action> EscapeActionList => BackKey.Instance.Steps;

    /// <summary>Another character has come in.</summary>
    public void InitCharGUID(long guid)
    {
        // The same guid can come in again without effect. Only a different one drops what belonged
        // to the character before. CharGUID itself is not changed here.
        if (guid != CharGUID)
            CommonNews.CharacterGone();
    }

    public void RemoveEscapeActionByIndex(int index) => BackKey.Instance.RemoveAt(index);

    public void Init_equiplist() => mEquip.Init_equiplist();

    public void Init_equip(int BoxIndex, int BoxType, bool isupdate) => mEquip.Init_equip(BoxIndex, BoxType, isupdate);

    /// <summary>The same; an item that the player does not have is shown as none of it.</summary>
    public EquipOne GetPropShowByID(int equipid) => GetPropByID(equipid) ?? new() { EquipID = equipid };

    public EquipOne? GetEquipByUniqueID(string? uniqueid) => mEquip.GetEquipByUniqueID(uniqueid);

    /// <summary>
    /// The piece alone says what is updated; position and uniqueid are accepted for the callers but
    /// not passed on.
    /// </summary>
    public void UpdateEquip(int position, string uniqueid, EquipOne equip) => mEquip.UpdateEquip(equip);

    public void UpdateEquipGem(DItem item) => mEquip.UpdateEquipGem(item);

    public void ChangeSuitExp(int index, int ExpNum) => mEquip.ChangeSuitExp(index, ExpNum);

    public void Update_equipbox(EquipOne value, int index) => mEquip.Update_equipbox(value, index);

    public void Update_equipboxInfo(DItem iteminfo, ulong ItemGUID) => mEquip.Update_equipboxInfo(iteminfo, ItemGUID);

    public bool Equip_GetRefresh() => mEquip.bRefresh;

    public int GetEquipFight(string? uniqueid) => mEquip.GetFight(uniqueid);

    /// <summary>Items of the server come with its boxes: there is nothing to add.</summary>
    public EquipOne? AddProp(CEquipmentItem item) => null;

    /// <inheritdoc cref="AddProp(CEquipmentItem)"/>
    public void Equip_GetUniqueidByEquipID(int equipid)
    {
    }

    public void AddProps(List<DropData> drops)
    {
        // A drop takes one of two ways. Currency other than experience goes to TryGain, and
        // equipment is added here only when the piece made from it can be stacked. Experience,
        // single pieces and other types pass through without effect. Made is called only for
        // equipment, because the type is tested before it.
        foreach (var drop in drops)
            if (drop is { type: PropType.eCurrency, id: not (int)CurrencyType.Exp })
                TryGain(drop);
            else if (drop.type == PropType.eEquip && Made(drop) is { Overlying: true } stack)
                mEquip.AddEquipInternal(stack, false);
    }

    /// <summary>Gives what cards and offers add to a run.</summary>
    public void Modify_drop(IEnumerable<string> texts)
    {
        // Each text goes to the overload for a single one, in the order given.
        foreach (var text in texts)
            Modify_drop(text);
    }

    public bool GetIsFirstLogin() => IsFirstLogin;

    /// <summary>
    /// Counts the slots in EquipPositions: 1 for each place from 0 to 7, 8 for place 8, and 0 for a
    /// place that does not exist.
    /// </summary>
    public int Equip_GetPositionCount(int position) => EquipPositions.Count(place => place == position);

    /// <summary>
    /// Places 0 to 8 are their own index; anything else becomes -1.
    /// </summary>
    public int GetIndexByPosition(int position) => position is >= 0 and <= 8 ? position : -1;

    /// <summary>
    /// A row without a GroupID reads as -1, so the test for -1 comes first: otherwise a search for
    /// "no group" would find such a row. The result is the first row of the group, or null when the
    /// table or the group is missing.
    /// </summary>
    public RowData? GetEquipEquipTable_RowData(int GroupID) =>
        GroupID == -1 ? null : LogicClientConfig.Instance.GetTable("Equip_equip")?.AllData.Find(row => row.GetInt("GroupID", -1) == GroupID);

    /// <summary>
    /// Place 2 with quality 3 gives "EquipAcheveCount_2_3". The spelling is part of the stored key,
    /// so changing it would cut off the counts already on the device.
    /// </summary>
    public string EquipAchieve_GetNewEquipString(int pos, int quality) => $"EquipAcheveCount_{pos}_{quality}";

    public int EquipAchieve_GetNewEquipLocal(int pos, int quality) => PlayerPrefsEncrypt.GetInt(EquipAchieve_GetNewEquipString(pos, quality));

    /// <summary>Counts one more piece of a place and a quality.</summary>
    public void EquipAchieve_GetNewEquip(int pos, int quality) =>
        PlayerPrefsEncrypt.SetInt(EquipAchieve_GetNewEquipString(pos, quality), EquipAchieve_GetNewEquipLocal(pos, quality) + 1);

    public bool Equip_is_same_wear(EquipOne one) => false;

    public int Equip_can_combine_count() => 0;

    public void AwakeLimitGiftBaby(int BabyID)
    {
        // No pet wakes an offer.
    }

    public bool GetServerDayLimit(int ID) => Buyer.IsInServerDays(LocalModelManager.Instance.PayGift.GetBeanById(ID));

    public bool IsCompleteCondition(PreciseGift? offer) => Buyer.IsMet(offer?.Condition);

    /// <summary>Seconds for which an offer is sold; -1 when it is not.</summary>
    public int GetPreciseLimitTime(int ID) => (int)Math.Min(Buyer.SecondsLeft(OpenOffers.Row(ID)), int.MaxValue);

    /// <summary>
    /// The four methods from here on open the same window; the value sent along tells it which kind
    /// of offers to show.
    /// </summary>
    public void ShowForwardGift() => Notice.Send(NotifyConst.Windows.Offers, null, OpenOffers.Single);

    public void ShowForwardGift2() => Notice.Send(NotifyConst.Windows.Offers, null, OpenOffers.Several);

    public void ShowForwardGift4() => Notice.Send(NotifyConst.Windows.Offers, null, OpenOffers.AfterDefeats);

    public void ShowGiftCradPanel() => Notice.Send(NotifyConst.Windows.Offers, null, OpenOffers.Cards);

    // Offers by the names that scripts know.

    public List<int> GetPreciseIDList(int showType, bool IsCompareBuyCount) => Offers.Of(showType, IsCompareBuyCount);

    public PreciseGift? GetForwardGiftData(int showType) => Offers.First(showType);

    /// <summary>
    /// Both kinds of offers are passed in one call, several before single, while
    /// PreciseGiftLeftTime2 asks for one kind.
    /// </summary>
    public int PreciseGiftLeftTime() => Offers.SecondsLeft(OpenOffers.Several, OpenOffers.Single);

    public int PreciseGiftLeftTime2(int showType) => Offers.SecondsLeft(showType);

    public int PreciseGiftLeftTime4() => Offers.SecondsOfHelp;

    public bool PreciseGift5IsOpen(List<int> IDList) => Offers.IsAnyOfCharacter(IDList);

    public bool IsNeedShowForwardGift3() => Offers.HasNews;

    public void PreciseGiftActive(string condition, int value) => Offers.Wake(condition, value);

    public void ActivePreciseGift() => Offers.WakeReached();

    public void CleanPreciseGift() => Offers.ForgetOld();

    public int GetNowBuLuoGiftID() => Offers.NowInDefence;

    public void CleanBuLuoGift() => Offers.RenewDefence();

    public void ActiveWeekDieGift(int station_type, int die_count, int week) => Offers.HelpAfter(station_type, die_count, week);

    public int GetNowMonthGiftID() => Offers.NowOfTheMonth;

    public void AwakeLimitGiftBuild(int BuildType, int BuildLevel) => Offers.OnBuilding(BuildType, BuildLevel);

    public void AwakeLimitGiftEquip(int EquipID) => Offers.OnEquipment(EquipID);

    public void AwakeLimitGiftArtizan(int SlotIndex, int SlotLevel) => Offers.OnArtifactPlace(SlotIndex, SlotLevel);

    public void AwakeLimitGift(int limitID, int PreciseID) => Offers.WakeMilestone(limitID, PreciseID);

    public int GetAwakeLimitGiftID(int ID) => Offers.NowAt(ID);

    public void ShowLimitGiftPanel(int PreciseID) => OpenOffers.ShowMilestone(PreciseID);

    /// <summary>What a pet fetched at a level: what it cost to win, and more with each level.</summary>
    public double GetBabyGold(int level, Character_Baby row) => level switch
    {
        < 0 => 0,
        0 => row.UnlockCostMoney,
        1 => row.AttackBaseValue * 10,
        _ => Math.Round(Math.Pow(1.04, level) * level, MidpointRounding.AwayFromZero) * row.AttackBaseValue * 10,
    };

    /// <summary>The records come from the server by themselves.</summary>
    public void InitBabyList(IReadOnlyList<DPlayerBabyInfo> list)
    {
    }

    public void InitCombatBabyList(IReadOnlyList<int> list)
    {
    }

    /// <summary>Marks of single skills that the player has seen unlocked, on this device and on the server.</summary>
    public bool GetBabySkillUnlock(int index, int skill) => CustomData[index + skill + 11] != 0 || PlayerPrefsEncrypt.HasKey(MarkOf(index, skill));

    /// <summary>
    /// Writes the mark in both places that GetBabySkillUnlock reads. Either one is enough for it,
    /// so a mark missing on one side still counts.
    /// </summary>
    public void SetBabySkillUnlock(int index, int skill)
    {
        // The reader only asks whether the key exists, so the value 0 for skill 0 is a valid mark.
        PlayerPrefsEncrypt.SetInt(MarkOf(index, skill), skill);
        // Skill 0 is stored as 1, because the reader takes 0 in this slot for "not seen". Index 20
        // with skill 2 writes 3 into slot 33. The skill slots follow the level slot at index + 10,
        // so two indexes must lie further apart than the number of skills or their slots overlap.
        base_lg.UpdateCustomData(index + skill + 11, skill + 1, false);
    }

    public int GetBabyCurrentLevel(int index) => 0;

    public void SetBabyCurrentLevel(int index, int level)
    {
        // The key begins with CharGUID, so characters on one device keep separate levels.
        PlayerPrefsEncrypt.SetInt($"{CharGUID}_{index}_levelup", level);
        // Slot index + 10 lies directly before the skill marks, which begin at index + 11.
        base_lg.UpdateCustomData(index + 10, level, false);
    }

    public int GetPetSoulTypeLevel(int SoulType) => Souls.TypeLevel(SoulType);

    public List<int> GetLockPetAchieveTypeList() => Souls.LockedChains();

    public int GetBabySoul_ShowAttributesValue(int SoulID) => Souls.UseOf(SoulID);

    /// <summary>
    /// The same lookup as for any soul, with the soul for more raids fixed.
    /// </summary>
    public int GetBabySoul_RaidMaxCount() => Souls.UseOf(PetSouls.MoreRaids);

    /// <summary>The offers that were bought, by the keys of their goods.</summary>
    public Dictionary<int, int> GetBuyShopIDList() => item_lg.GetPlayerDBShopBox().ItemList.ToArray()
        .Where(static bought => bought.ShopRandKey >= 0).DistinctBy(static bought => bought.ShopRandKey).ToDictionary(static bought => bought.ShopRandKey, static bought => (int)bought.ShopID);

    /// <summary>Whether a furnace is free.</summary>
    public bool HaveForgeSolt() => Furnaces.OpenFurnaces.Any(static furnace => furnace.UID < 1);

    /// <summary>Looks whether the platform knows another player by now.</summary>
    /// <param name="callback">Whether it is the same one, and what the server says of another.</param>
    public void TryLogin(Action<bool, CRespUserLoginPacket?> callback) => SdkManager.TryLogin((_, user) =>
    {
        // The platform's user is held in the temporary fields, so UserID and UserName stay as they
        // are until RefreshUserIDFromTemp is called.
        SetUserTemp(user.userid, user.username);
        TryLoginServer(callback);
    });

    /// <summary>
    /// The callback runs only after a successful answer that carries a player. After a failure or
    /// another kind of answer it is not called, so a caller must not count on hearing back.
    /// </summary>
    public void TryLoginServer(Action<bool, CRespUserLoginPacket?> callback) => NetManager.SendInternal(new CUserLoginPacket(), SendType.eUDP, answer =>
    {
        if (!answer.IsSuccess || answer.data is not CRespUserLoginPacket player)
            return;
        // The id from the answer is compared with the one already stored. For the same player the
        // callback gets true and null; for another it gets false and the whole answer, from which
        // the caller can switch over.
        var isSame = GetServerUserID() == player.m_nUserRawId;
        callback(isSame, isSame ? null : player);
    });

    /// <summary>The pages of a book.</summary>
    public static List<int> GetCollectIDList(int GroupID) => [.. LocalModelManager.Instance.Collection.GetAllBeans().Where(page => page.GroupID == GroupID).Select(static page => page.ID)];

    /// <summary>
    /// An id without a picture gives an empty name, not null.
    /// </summary>
    public string GetGoldIconName(int id) => id switch
    {
        3 => "Currency_Gold",
        8 => "MainPanel2_17",
        9 => "MainPanel2_09",
        10 => "MainPanel2_33",
        11 => "MainPanel2_36",
        12 => "MainPanel2_40",
        _ => "",
    };

    /// <summary>A rank to come back to.</summary>
    public int m_Rank_idx { get; private set; }

    /// <summary>
    /// Held in a plain property of this object; nothing is saved here.
    /// </summary>
    public void SetMRankIdx(int index) => m_Rank_idx = index;

    public void GetOfflineReward()
    {
        // The reward comes with the answer to the request.
    }

    public int Achieve_get_finish_count(int stage) => LocalModelManager.Instance.Achieve_Achieve.GetStageList(stage, true).Count(Achieve_IsFinish);

    /// <summary>
    /// Searches the learnt cards only, so null also means a card that exists but is not learnt yet.
    /// </summary>
    public CardOne? GetCardBySortID(int id) => Talents.Learnt().Find(card => card.SortID == id);

    public int GetCardsCount() => Talents.ByGroup().Count;

    /// <summary>
    /// One card below its highest level makes this false. With no groups at all it is true, as All
    /// is for an empty set.
    /// </summary>
    public bool Card_GetAllMax() => Talents.ByGroup().Values.All(card => card.IsMaxLevel);

    public int Card_GetRandomGold() => mFakeCardCost.GetCost();

    public int[]? Card_GetLevelGold(int level) => FakeCardCost.GetLevelCost(level);

    public int Card_GetNeedLevel() => mFakeCardCost.GetNeedLevel();

    public int Card_GetRandomCount() => mFakeCardCost.count;

    public void Card_Refresh()
    {
    }

    public void DropCard_Init(int allcount) => mBoxDropCard.InitCount(allcount);

    public DropData? GetDropCardRandom() => mBoxDropCard.GetRandom();

    /// <summary>
    /// Draws from the same box as GetDropCardRandom; the two names differ only for the callers.
    /// </summary>
    public DropData? Card_GetRandomOnly() => mBoxDropCard.GetRandom();

    public void GetCardSucceed() => mBoxDropCard.GetSucceed();

    /// <summary>
    /// This box lives in the object itself and not in mSaveData, unlike the box of the cards.
    /// </summary>
    public DropData? GetDropEquipRandom() => mBoxDropEquip.GetRandom();

    public bool GetTribeShowTips(int type) => GetPlayerPrefsBool("show_tips", $"{type}");

    public void SetTribeShowTips(int type, bool value) => SetPlayerPrefsBool("show_tips", $"{type}", value);

    public bool GetQuickComplete(int type) => GetPlayerPrefsBool("quick_complete", $"{type}");

    public int GetLastLevel(int type) => GetPlayerPrefs("last_level", $"{type}");

    public void SetLastLevel(int type, int value) => SetPlayerPrefs("last_level", $"{type}", value);

    /// <summary>
    /// A function counts as unlocked once its building has reached level 1.
    /// </summary>
    public bool GetNewFunUnlock(int type) => GetBuildData(type).Level > 0;

    /// <summary>The day of the card that is next, counted from 0; one more while today's reward waits.</summary>
    public int GetNextCardDay(int type)
    {
        // Without a card the day is -1, which fails the test for 0 below and is returned as it is.
        var next = Card(type)?.GetNextMonthCardDay(type) ?? -1;
        // With 30 days, day 4 becomes 5 while a reward is due, and day 30 stays 30. The test of
        // next comes first: a day of 0 or more proves that there is a card, so the lookup after it
        // cannot be null.
        return next >= 0 && next < GetMaxCardDay(type) && IsRewardDue(Card(type)!) ? next + 1 : next;
    }

    /// <summary>Seconds to the next day.</summary>
    public uint GetNextCardTime(int type) => (uint)TimeAPI.UntilMidnight();

    public int GetNormalStageNum()
    {
        // The newest week of mode 0 is used for both the table and the player's progress, so the
        // two values below belong together.
        var week = RunData.GetMaxWeeks(0);
        // Progress is held to the last stage of the week: with 30 stages, a current stage of 31
        // gives 30. A week that is missing from the table counts as having one stage.
        return Math.Min(LocalModelManager.Instance.CarnivalWeeks.GetConf(0, week)?.MaxStage ?? 1, RunData.GetWeeksInfo(0, week).CurStage);
    }

    /// <summary>
    /// Without discount data the answer is 100.
    /// </summary>
    public int StageDiscount_GetLastID() => mStageDiscount?.Get_LastID() ?? 100;

    public long GetTimeBoxTime(TimeBoxType type) => mTimeBox.GetTime(type);

    public void UsserInfo_SetTimeBoxCount(TimeBoxType type, int count) => mTimeBox.SetCount(type, count);

    public bool IsBoxOpenFree(TimeBoxType type) => mTimeBox.IsBoxOpenFree(type);

    /// <summary>
    /// The row is chosen by the player's current chapter. A chapter without a row gives an empty
    /// list, so callers need no test for null.
    /// </summary>
    public List<DropData> GetDropTimeBoxRandom() =>
        LocalModelManager.Instance.Box_TimeBox.GetBeanById(Progress.Chapter()) is { } row ? LocalModelManager.Instance.Drop_Drop.GetDropList(row.DropId) : [];

    public void Modify_DiamondExtraCount(int type, int count)
    {
        // Must run before the count is raised below, since it recognises the first extra draw by a
        // count that is still 0.
        if (IsNormalBox(type) && count > 0 && userInfo.DiamondNormalExtraCount == 0)
            mGuideData.check_diamondbox_first_open();
        // This call takes the change, while SetDiamondExtraCount below takes the new total: with 2
        // draws and 3 more, it gets 3 here and 5 there.
        base_lg.UpdateMoney(IsNormalBox(type) ? Currency.SmallDraws : Currency.GreatDraws, count);
        SetDiamondExtraCount(type, count + (IsNormalBox(type) ? userInfo.DiamondNormalExtraCount : userInfo.DiamondLargeExtraCount));
    }

    public LoginType GetLoginType() => userInfo.loginType;

    public void SetUserID(LoginType type, string id, string name)
    {
        (userInfo.loginType, userInfo.UserID, userInfo.UserName) = (type, id, name);
        // Called once, after all three values are in place.
        userInfo.Refresh();
    }

    /// <summary>
    /// Overwrites only the temporary pair and calls no Refresh.
    /// </summary>
    public void SetUserTemp(string id, string name) => (userInfo.UserID_Temp, userInfo.UserName_Temp) = (id, name);

    public void SetUserName_Temp(string name) => userInfo.UserName_Temp = name;

    /// <summary>The login has succeeded.</summary>
    public void RefreshUserIDFromTemp()
    {
        (userInfo.UserID, userInfo.UserName) = (userInfo.UserID_Temp, userInfo.UserName_Temp);
        // Cleared after the copy; the other way round the new id and name would be lost.
        SetUserTemp("", "");
    }

    /// <summary>A number that was never given before.</summary>
    public long GetNetID()
    {
        // The number is read before the counter moves on: at 7 the caller gets 7 and the next one
        // gets 8. UpdateNetID refreshes userInfo before the number is given out, so both lines
        // have to stay in this order.
        var id = userInfo.NetID;
        UpdateNetID();
        return id;
    }

    public void UpdateNetID()
    {
        userInfo.NetID++;
        userInfo.Refresh();
    }

    public void SetServerUserID(ulong id)
    {
        userInfo.ServerUserID = id;
        // An id of 0 is stored like any other but is not reported as a log-in.
        if (id != 0)
            SdkManager.EventAnalyticsLogin(GetServerUserIDSub());
        userInfo.Refresh();
    }

    public bool GetUserLoginSDK() => userInfo.bLoginedSDK;

    public void SetUserLoginSDK(bool logined) => userInfo.bLoginedSDK = logined;

    public bool GetDiamondBoxGuide() => userInfo.guide_diamondbox;

    public void SetDiamondBoxGuide()
    {
        userInfo.guide_diamondbox = true;
        userInfo.Refresh();
    }

    public int GetScore() => userInfo.Score;

    public void UserInfo_SetBestScore(int score)
    {
        // Only a higher score counts. An equal or lower one changes nothing and sends no notice.
        if (userInfo.Score >= score)
            return;
        userInfo.Score = score;
        App.Notice.Send(App.NotifyConst.MainUI.MainUI_LayerUpdate);
    }

    public int GetRebornCount() => userInfo.reborncount;

    public long GetShowDiamond() => userInfo.Show_Diamond;

    public long GetResource() => userInfo.Resource;

    public int GetPetFood() => (int)userInfo.PetFood;

    /// <summary>
    /// Sets the whole amount, as do the four methods after it; the Modify_ methods take a
    /// difference.
    /// </summary>
    public void UserInfo_SetDiamond(int amount) => Purse.SetMoney(Currency.Diamonds, amount);

    public void UserInfo_SetForgeKey(int amount) => Purse.SetMoney(Currency.ForgeKeys, amount);

    public void UserInfo_SetPetFood(int amount) => Purse.SetMoney(Currency.PetFood, amount);

    public void UserInfo_SetWoodKey(int amount) => Purse.SetMoney(Currency.WoodKeys, amount);

    public void UserInfo_SetStoneKey(int amount) => Purse.SetMoney(Currency.StoneKeys, amount);

    /// <summary>
    /// Overwrites the values in one go, so each argument is a total and not a gain.
    /// </summary>
    public void UserInfo_Set(int gold, int diamond, int exp, int key, int level, int normalcount, int largecount)
    {
        userInfo.Gold = gold;
        userInfo.Diamond = diamond;
        // Real and shown experience are made equal, so an earlier gain that was still on its way
        // must not be added to the shown one afterwards.
        userInfo.Exp = userInfo.Show_Exp = exp;
        userInfo.Key = key;
        userInfo.Level = level;
        userInfo.DiamondNormalExtraCount = normalcount;
        userInfo.DiamondLargeExtraCount = largecount;
        if (key > 0)
            TrustCount_Refresh();
        // Comes last, so that the screen is updated from the complete set of values.
        SaveUserInfo(true);
    }

    public void Modify_ForgeKey(long delta, bool updateui) => AddMoney(Currency.ForgeKeys, delta, updateui);

    public void Modify_PetFood(long delta, bool updateui) => AddMoney(Currency.PetFood, delta, updateui);

    public void Modify_WoodKey(long delta, bool updateui) => AddMoney(Currency.WoodKeys, delta, updateui);

    public void Modify_StoneKey(long delta, bool updateui) => AddMoney(Currency.StoneKeys, delta, updateui);

    /// <summary>Talent keys are the server's alone: the change is already in its amount.</summary>
    public void Modify_TalentKey(long delta, bool updateui)
    {
        // The amount is copied, not added to: if the server has 12 after a gain of 2, the result
        // is 12 and not 14. Calling it twice therefore does no harm to the amount.
        userInfo.TalentKey = CurrencyData[Currency.TalentKeys];
        SaveUserInfo(true);
    }

    public void Modify_Resource(long delta, bool updateui)
    {
        userInfo.Resource += delta;
        SaveUserInfo(updateui);
    }

    /// <summary>Pays with gold; false when there is not enough.</summary>
    public bool Use_Gold(long amount, bool updateui)
    {
        // Having exactly the amount is enough. On false nothing has been taken, sent or saved.
        if (userInfo.Gold < amount)
            return false;
        userInfo.Gold -= amount;
        // The payment is passed on as a negative change. It is cast to int, so an amount has to
        // fit into that range.
        base_lg.UpdateMoney(Currency.Gold, (int)-amount);
        SaveUserInfo(updateui);
        return true;
    }

    public void ResetFly(int index)
    {
        // As an unsigned number -1 becomes 4294967295, so one comparison turns away both negative
        // indexes and those past the end. An index for a gain that has already gone is simply
        // ignored.
        if ((uint)index < (uint)Purse.flying.Count)
            Purse.flying.RemoveAt(index);
    }

    public void Modify_ShowDiamond(long delta) => Purse.Land(Currency.Diamonds, delta);

    public long GetShowExp() => userInfo.Show_Exp;

    public void Modify_Exp(long delta, bool updateui)
    {
        userInfo.Exp += delta;
        if (updateui)
        {
            // With updateui the shown amount jumps to the real one. Without it the shown one stays
            // behind: from 100, a gain of 20 leaves 120 real and 100 shown, until
            // Modify_ShowExp(20) closes the gap.
            userInfo.Show_Exp = userInfo.Exp;
            Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
        }

        // The notice above has already updated the bar where that was wanted, so the save asks for
        // no update.
        SaveUserInfo(false);
    }

    public void Modify_ShowExp(long delta)
    {
        // Moves the shown amount only. The sum of these calls has to match what Modify_Exp
        // withheld, or the two amounts drift apart.
        userInfo.Show_Exp += delta;
        Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
    }

    /// <summary>
    /// Reaching the price of the current level exactly is enough.
    /// </summary>
    public bool GetCanLevelUp() => userInfo.Exp >= GetExpByLevel(userInfo.Level);

    public void LevelUp()
    {
        if (!GetCanLevelUp())
            return;
        // The price of the current level is taken before the level rises; after it, the price of
        // the next level would be charged. With 130 experience and a price of 100, both the real
        // and the shown amount become 30.
        userInfo.Show_Exp = userInfo.Exp -= GetExpByLevel(userInfo.Level);
        userInfo.Level++;
        userInfo.Refresh();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
        // Tested after the rise, so the step from 4 to 5 is the first to have the badge of the
        // talents checked.
        if (userInfo.Level > 4)
            Notice.Send(NotifyConst.MainUI.MainUI_CardRedCountUpdate);
    }

    public void playLevelUp()
    {
        // Each pass pays for one level. With 250 experience and prices of 100 and 120, two levels
        // are gained and 30 remain. The loop ends at the first level whose price is above the
        // rest, so the level table has to provide one.
        while (GetCanLevelUp())
            LevelUp();
    }

    /// <summary>The moment from which the next point is counted.</summary>
    public long GetKeyTime() => mCurrencyKeyTime;

    public void TrustCount_Refresh()
    {
        // Resets the count to the configured value; it does not add to what is left.
        userInfo.KeyTrustCount = GameConfig.GetKeyTrustCount();
        userInfo.Refresh();
    }

    public int UserInfo_GetAdKeyCount() => userInfo.AdKeyCount;

    public void UserInfo_SetAdKeyCount(int count)
    {
        userInfo.AdKeyCount = count;
        userInfo.Refresh();
    }

    public bool UserInfo_UseAdKeyCount()
    {
        // At 0 nothing is used up and the caller learns it by false. Otherwise
        // UserInfo_SetAdKeyCount stores one less, so a caller must not lower the count again.
        if (userInfo.AdKeyCount < 1)
            return false;
        UserInfo_SetAdKeyCount(userInfo.AdKeyCount - 1);
        return true;
    }

    /// <summary>What kind of place each slot of the worn items is: 0 to 7 on the hero, 8 on a pet.</summary>
    public static IReadOnlyList<int> EquipPositions { get; } = Array.AsReadOnly([0, 1, 2, 3, 4, 5, 6, 7, 8, 8, 8, 8, 8, 8, 8, 8]);

    /// <summary>
    /// Builds a new dictionary at each reading, so code that needs it in a loop should keep the
    /// result. A pet listed twice would make it throw.
    /// </summary>
    public static IReadOnlyDictionary<int, Vector3> BabyPositions => pets.ToDictionary(pet => pet.Pet, pet => pet.Position);

    /// <summary>Pets look towards the hero.</summary>
    public static IReadOnlyDictionary<int, Vector3> BabyRotation => pets.ToDictionary(pet => pet.Pet, pet => new Vector3(0, pet.Position.X < 0 ? 90 : -90, 0));

    /// <summary>
    /// Read from mSaveData each time, like the two below, so a reference kept elsewhere goes stale
    /// if the save data is replaced.
    /// </summary>
    public ShopLocal mShop => mSaveData.mShopLocal;

    public DropCard mBoxDropCard => mSaveData.mDropCard;

    public PurchaseData mPurchase => mSaveData.mPurchase;

    /// <summary>Begins anew with each start of the game.</summary>
    public BoxDropEquip mBoxDropEquip { get; } = new();

    public bool GetUserInfoInit() => userInfo.isInit;

    /// <inheritdoc cref="EnergyTag.Show(SceneObject, SceneObject, DBCKeyValue, Action{SceneObject}, int, float)"/>
    public void CreateEnergyItem(SceneObject? EnergyItem, SceneObject? Parent, DBCKeyValue? DataInfo, Action<SceneObject>? CallBack, int LayerNum, float PanelPosZ) =>
        EnergyTag.Show(EnergyItem, Parent, DataInfo, CallBack, LayerNum, PanelPosZ);

    /// <summary>
    /// Writes into a tag that is already there, and so takes no callback, unlike CreateEnergyItem.
    /// </summary>
    public void RefreshEnergyItem(SceneObject EnergyItem, SceneObject Parent, DBCKeyValue DataInfo, int LayerNum, float PanelPosZ) =>
        EnergyTag.Write(EnergyItem, Parent, DataInfo, LayerNum, PanelPosZ);

    /// <summary>
    /// IsOther chooses whose equipment is read. This method and the three after it each add a
    /// different share to the sheet: pieces, places, gems and suits. A full sheet needs all four.
    /// </summary>
    public void Equip_Attribute2(SelfAttributeData sheet, bool IsOther) => Wearing(IsOther).GivePieces(sheet);

    public void EquipLevelWear(SelfAttributeData sheet, bool IsOther) => Wearing(IsOther).GivePlaces(sheet);

    public void EquipSuitWear(SelfAttributeData sheet, bool IsOther) => Wearing(IsOther).GiveGems(sheet);

    public void EquipSuit_Attribute(SelfAttributeData sheet, bool IsOther) => Wearing(IsOther).GiveSuits(sheet);

    /// <summary>Pets give nothing by their places.</summary>
    public void BabySoltWear(SelfAttributeData sheet, bool IsOther)
    {
    }

    /// <summary>
    /// Character 7, index 2 and skill 0 give "7_2_unlock_1". Writing and reading both build the key
    /// here; another format would leave the marks already on the device unread.
    /// </summary>
    private string MarkOf(int index, int skill) => $"{CharGUID}_{index}_unlock_{skill + 1}";

    private void AddMoney(int currency, long delta, bool updateui)
    {
        // A negative delta takes money away. There is no test for enough of it here, as Use_Gold
        // has, so a caller that pays must check first.
        Money[currency] += delta;
        SaveUserInfo(updateui);
    }
}
