/*
 * Lets scripts ask which badges are due, what is open and what can be built, and hands each call
 * to Badges, Music, Hunters or Village. Apart from turning a model number into a DefenceEdition,
 * nothing is worked out or stored here, so the rule behind an answer has to be changed in those
 * objects. The names on the two sides often differ, and names that look alike can lead to
 * different events: follow the call, not the name. Scripts know these members by name, so renaming
 * one breaks its callers.
 */
using ClientLogic.Data;

namespace Game.Save;

/// <summary>Badges and buildings by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// The HaveFestival members for boxes, ranks, quests and exchanges come in pairs, like this
    /// one: the plain name asks about the kites, the one ending in 2 about the drums.
    /// </summary>
    public bool HaveFestivalRed() => Badges.HasKites();

    public bool HaveFestivalRed2() => Badges.HasDrums();

    public bool IsHaveAprilFestRed() => Badges.HasBlossoms();

    public bool IsHaveKaiFuJiFenRed([IdOf("EventCalendar")] ushort carnival_id) => Badges.HasOpeningBox(carnival_id);

    public bool IsHaveKaiFuJiFenRankRed([IdOf("EventCalendar")] ushort carnival_id) => Badges.HasOpeningRank(carnival_id);

    public bool IsHaveKaiFuActivityRed() => Badges.HasOpeningDays();

    /// <summary>
    /// Takes no ModelType, so it does not tell which edition the badge is for; the methods below
    /// that take one do.
    /// </summary>
    public bool IsHaveBuLuoBuildRed() => Badges.HasDefence();

    public bool IsHaveBuLuoBattleRed(int ModelType) => Badges.HasDefenceBattle(DefenceOf(ModelType));

    public bool IsHaveBuLuoMingWangRed(int ModelType) => Badges.HasRenownGift(DefenceOf(ModelType));

    /// <summary>
    /// The result is a number of gifts and not a flag, so a script has to compare it with 0.
    /// </summary>
    public int GetRenownLevelFlag() => Badges.RenownGiftCount();

    public bool IsHaveBuLuoSupportRed(int ModelType) => Badges.HasSupplyGift(DefenceOf(ModelType));

    public bool IsHaveBuLuoGongXunRed(int ModelType) => Badges.HasMeritBox(DefenceOf(ModelType));

    public bool IsHaveBuLuoRankRed(int ModelType) => Badges.HasDefenceRank(DefenceOf(ModelType));

    public bool IsHaveReward(byte mRankType) => Badges.HasPlaceReward(mRankType);

    /// <summary>
    /// Unlike its neighbours this answers nothing but shows the gains, so it is no way to test for
    /// a badge.
    /// </summary>
    public void PlayBuLuoExtraReward() => Badges.ShowSupplyGains();

    public bool HaveFestivalScoreBoxRed(int NeedID) => Badges.HasKiteBox(NeedID);

    public bool HaveFestivalScoreBoxRed2(int NeedID) => Badges.HasDrumBox(NeedID);

    public bool HaveFestivalRankRed() => Badges.HasKiteRank();

    public bool HaveFestivalRankRed2() => Badges.HasDrumRank();

    public bool HaveFestivalQuestRed(int DayIndex, int Type) => Badges.HasKiteErrand(DayIndex, Type);

    public bool HaveFestivalQuestRed2(int DayIndex, int Type) => Badges.HasDrumErrand(DayIndex, Type);

    public bool HaveFestivalDuiHuanRed() => Badges.HasKiteBargain();

    public bool HaveFestivalDuiHuanRed2() => Badges.HasDrumBargain();

    /// <summary>
    /// Gives the ids of the tasks of one event; whether a gift is waiting is asked with
    /// IsHaveTouTaoBaoLiRed, which takes no event.
    /// </summary>
    public List<int> GetTouTaoBaoLiIDList([IdOf("EventCalendar")] ushort CarnivalID) => Badges.SpendingTasks(CarnivalID);

    public bool IsShowAchieveBtn() => Badges.ShowsGoals();

    public bool HaveAchieveRed() => Badges.HasAchievement();

    public bool HaveQuestRewardBoxRed() => Badges.HasQuestBox();

    public bool QuestIsCanDoing(int quest_id) => Badges.CanDoQuest(quest_id);

    public bool HaveQuestRed() => Badges.HasQuest();

    public bool HaveXuanShangRed() => Badges.HasBounty();

    public bool IsHaveQuestRed(DBQuestMoney sheet) => Badges.IsBountyDue(sheet);

    /// <summary>
    /// Without an argument, -1 goes to Badges, which decides what it means. C# callers have the
    /// default compiled in, so a new default reaches them only when they are built again.
    /// </summary>
    public bool IsRoleItemCanUnLock(int type = -1) => Badges.CanGetPortrait(type);

    public bool HavePassPortRed() => Badges.HasElitePass();

    /// <summary>
    /// The ShiLian names ask about the trail and those with a 2 about the high trail. The exception
    /// is IsHaveShiLianBoxRed, which has no 2 and still asks about the high trail.
    /// </summary>
    public bool IsHaveShiLianRed() => Badges.HasTrail();

    public bool IsHaveShiLianPassRed() => Badges.HasTrailGift();

    public bool IsHaveShiLianQuestRed(int type = -1) => Badges.HasTrailErrand(type);

    public bool IsHaveShiLian2Red() => Badges.HasHighTrail();

    public bool IsHaveShiLianPass2Red() => Badges.HasHighTrailGift();

    public bool IsHaveShiLianBoxRed() => Badges.HasHighTrailBox();

    public bool IsHaveShiLianQuest2Red() => Badges.HasHighTrailErrand();

    public bool IsHaveRanSePassRed() => Badges.HasColoursGift();

    public bool IsHaveFineFoodRed() => Badges.HasBaking();

    public bool IsHaveFineFoodRewardPassRed() => Badges.HasBakingGift();

    public bool IsHaveQianXiRankRed([IdOf("EventCalendar")] ushort carnival_id) => Badges.HasEventRank(carnival_id);

    public bool IsZhenZhuXunHuiOpen() => Badges.ArePearlsOpen();

    public List<int> GetZhenZhuShopIDList() => Badges.PearlBoxes();

    public bool HaveZhenZhuXunHuiRed() => Badges.HasPearlBox();

    public bool HaveFishActivityScoreBoxRed(int type) => Badges.HasBayBox(type);

    public bool HaveAprilFestScoreBoxRed(int type) => Badges.HasBlossomBox(type);

    public bool IsHaveTouTaoBaoLiRed() => Badges.HasSpendingGift();

    public bool IsHaveFeedBackRed() => Badges.HasThanks();

    public bool HaveChengZhangJiJinRed() => Badges.HasFund();

    public bool IsHaveWeekCardRed() => Badges.HasWeekCard();

    public bool HaveWelfareRed() => Badges.HasGifts();

    public void RedChangeAction() => Badges.Refresh();

    /// <summary>
    /// Three events share the word Bless: the plain names lead to the torches, Shovel to the glow
    /// torches and New to the torch days. For each, being open and having a badge are separate
    /// questions.
    /// </summary>
    public bool IsBlessingOpen() => Badges.AreTorchesOpen();

    public bool HaveBlessRed() => Badges.HasTorches();

    public bool IsBlessShovelOpen() => Badges.AreGlowTorchesOpen();

    public bool HaveBlessShovelRed() => Badges.HasGlowTorches();

    public bool IsBlessNewOpen() => Badges.AreTorchDaysOpen();

    public bool HaveBlessNewRed() => Badges.HasTorchDays();

    /// <summary>
    /// Covers the picnic. The two New names below ask about baskets instead, and this check does
    /// not speak for them.
    /// </summary>
    public bool IsLuckyRechargeOpen() => Badges.IsPicnicOpen();

    public bool HaveLuckyRechargeRed() => Badges.HasPicnic();

    public bool HaveLuckyRechargeNewRed() => Badges.HasBasket();

    public bool HaveLuckyRechargeNewRed2() => Badges.HasBasket2();

    public bool HaveReChargeRed([IdOf("EventCalendar")] ushort carnival) => Badges.HasMarket(carnival);

    /// <summary>
    /// Despite its name this has nothing to do with the kites or drums of the HaveFestival members;
    /// it asks about the lanterns.
    /// </summary>
    public bool HaveFestChargeRed() => Badges.HasLanterns();

    public bool HaveKaiFuChargeRed() => Badges.HasGlow();

    public bool HaveKaiFuDayChargeRed() => Badges.HasGlowOfTheDay();

    public bool IsHaveKaiFuSignRed() => Badges.HasFirstMorning();

    public bool IsHaveZhouNianSignRed() => Badges.HasBirthdayMorning();

    /// <summary>
    /// A null need is accepted here and left for Badges to judge.
    /// </summary>
    public bool SaiJiQuestPreCheckSet(DBCKeyValue? need) => Badges.IsStageWon(need);

    public bool IsHaveSaiJiRewardRed() => Badges.HasSeasonLetter();

    /// <summary>
    /// The eve's id is an int, while the carnival ids are ushort, so an int variable that fits here
    /// needs a cast there.
    /// </summary>
    public bool IsHaveSaiJiQianXiRed([IdOf("EventCalendar")] int eve) => Badges.HasEve(eve);

    public bool IsHaveSaiJiQianXiQuestRed([IdOf("EventCalendar")] int eve) => Badges.HasEveTask(eve);

    public bool HaveForeverScoreBoxRed(int type) => Badges.HasEndlessBox(type);

    /// <summary>
    /// Easily confused with HaveFestivalScoreBoxRed: that one takes a NeedID and asks about a kite
    /// box, this one takes a type and asks about a loot box.
    /// </summary>
    public bool IsHaveFestivalScoreBoxRed(int type) => Badges.HasLootBox(type);

    public bool IsHaveSaiJiBuildRed() => Badges.HasSeason();

    public bool HaveNewEliteZhouMu() => Badges.HasNewHeroJourney();

    /// <summary>
    /// Asks about the reward of the hero road; the badge of the season itself is
    /// IsHaveSaiJiBuildRed.
    /// </summary>
    public bool CanGetSeasonReward() => Badges.HasHeroRoadReward();

    public bool HaveGodsPunishRed() => Badges.HasRealmReward();

    public bool HaveTribeFinshed() => Badges.HasVillageNews();

    /// <summary>
    /// Badges holds the value; no copy is kept here, so reads and writes by scripts and by Badges
    /// meet in one place.
    /// </summary>
    public int ClickZhouMuNum { get => Badges.ClickZhouMuNum; set => Badges.ClickZhouMuNum = value; }

    public Box_ChapterBoxModel Boxes => Badges.Boxes;

    /// <summary>
    /// The result is a room, not a chapter, in spite of the name.
    /// </summary>
    public int GetWeeksMaxStageNum(int week) => Badges.LastRoomOf(week);

    /// <summary>
    /// Counts the waiting boxes of one journey, where HaveZhouMuRed only says yes or no and takes
    /// no journey.
    /// </summary>
    public int GetZhouMuRedValue(int week) => Badges.WaitingBoxCount(week);

    public bool CanGetLayerReward() => Badges.HasChapterBox();

    public bool HaveZhouMuRed() => Badges.HasJourney();

    public void SetMusicSignTimer() => Music.AwaitStory();

    public bool HaveMusicRed(int except = -1) => Music.HasReward(except);

    public int GetShouLieFreeCount() => Hunters.FreeHunts();

    public bool NeedShowShouLieRed() => Hunters.HasFreeHunt();

    public bool IsNeedShouLieTips(bool isPop) => Hunters.ShouldCollect(isPop);

    /// <summary>
    /// This is the longest time of a hunt, in seconds, and not that of a battle.
    /// </summary>
    public int GetMaxBattleTime() => Hunters.MaxHuntSeconds();

    public bool IsShouLieRewardFull() => Hunters.IsFull();

    /// <summary>
    /// The row found here is of the type that GetUnlockBuild takes; BuildGoldEnough and
    /// BuildCanLevelup need a BuildListInfo instead.
    /// </summary>
    public BuildList GetBuildInfo(int type, int level) => Village.RowOf(type, level);

    public bool GetUnlockBuild(BuildList building) => Village.CanBuild(building);

    public bool IsUnOpenBuild(int type) => Village.IsClosed(type);

    public bool GuideUnlockBuild(int type) => Village.IsReached(type);

    /// <summary>
    /// The number in the name is no argument: each of these checks has its own rule in Village, and
    /// this one asks for the hero road.
    /// </summary>
    public bool IsUnlockStageOne() => Village.HasHeroRoad();

    public bool IsUnlockStageFive() => Village.HasChapterFive();

    public bool IsUnlockWeeksTwo() => Village.HasSecondJourney();

    public bool IsUnlockWeeksFour() => Village.HasFourthJourney();

    public bool IsUnlockWeeksFive() => Village.HasFifthJourney();

    public bool IsUnlockBuLuoBuild() => Village.HasDefenceJourney();

    public bool BuildGoldEnough(BuildListInfo building) => Village.CanPayFor(building);

    public bool BuildCanLevelup(BuildListInfo building) => Village.CanRaise(building);

    public bool IsTaneltCanUp() => Village.CanRaiseTalent();

    public bool GetBuildIsOpen(int type) => Village.Has(type);

    /// <summary>
    /// A factor to calculate with, not a yes or no as the name suggests.
    /// </summary>
    public float HaveTeQuanWelfare() => Village.PassFactor();

    /// <summary>
    /// Only 0 means the first edition; 1, 7 or a negative number all give the second, so a wrong
    /// model is not reported.
    /// </summary>
    private static DefenceEdition DefenceOf(int model) => model == 0 ? DefenceEdition.First : DefenceEdition.Second;
}
