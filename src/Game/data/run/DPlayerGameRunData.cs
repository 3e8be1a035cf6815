namespace ClientLogic.Data;

/// <summary>The battles, weeks and seasons of the player, and what else the game keeps for a run.</summary>
[DataRecord]
public sealed partial class DPlayerGameRunData
{
    [Wire] public readonly CustomArray<DGameRunKeyValue> PreRewardData = new(32); // rewards prepared for the running battle
    [Wire] public readonly CustomArray<DGameRunKeyValue> GetRewardData = new(15);
    [Wire] public int UpdateAddVigorTime; // time of the last stamina regeneration
    [Wire] public int TempStageNum; // stage progress reported by the last game-end result
    [Wire] public readonly CustomArray<DWeeksInfo> WeeksList = new(12); // weeks of the normal stages (mode 0)
    [Wire] public readonly CustomArray<DWeeksInfo> EliteWeeksList = new(12); // weeks of the elite stages (mode 1)
    [Wire] public readonly CustomArray<DWeeksInfo> SecretList = new(4); // weeks of the gods' secret realm (mode 2)
    [Wire] public readonly CustomArray<DGameKeyValue> SkillGodsList = new(32); // god punishments chosen for the secret realm
    [Wire] public readonly CustomBitArray SkillCanGodsRewardList = new(256); // god-punishment rewards that can be claimed
    [Wire] public readonly CustomBitArray SkillGodsRewardList = new(256); // god-punishment rewards claimed
    [Wire] public int CurEliteStage = 1; // first chapter of the hero road that this round still has
    [Wire] public int EliteStageNum; // layer reached in that stage
    [Wire] public int GetEliteStageNum; // adventure-season progress up to which rewards were claimed
    [Wire] public readonly CustomBitArray CarnivalGameRewardFlag = new(8); // adventure-season rewards claimed
    [Wire] public readonly CarnivalKey Caninval = new(); // key of the running season (carnival)
    [Wire] public int CanivalRoundNum;
    // Week of the adventure season: the normal mode's highest week, noted when a new adventure-season round begins.
    [Wire] public int EliteWeeks;
    [Wire] public int MaxWeeks; // highest unlocked week, mode 0
    [Wire] public int CurWeeks; // current week, mode 0
    [Wire] public int EliteMaxWeeks; // highest unlocked week, mode 1
    [Wire] public int EliteCurWeeks; // current week, mode 1
    [Wire] public int CurSecretWeeks; // current week, mode 2
    [Wire] public int RunStage; // stage of the running battle
    [Wire] public int RunIsElite; // stage mode of the running battle
    [Wire] public int BeginTime = -1; // when the running battle began
    [Wire] public int FirstTime; // time of the running battle's first entry
    [Wire] public int SecretFreeTime = -1; // start of the UTC day on which the free secret-realm run was used
    [Wire] public int SecretPayTimes; // paid secret-realm runs today
    [Wire] public int GodPunishValue; // god-punishment value of the secret realm
    [Wire] public int BabyLevelUpTalentTimes; // pet talent level-ups used
    [Wire] public byte BuyBabyLevelUpTalentTimes; // pet talent level-ups bought
    [Wire] public uint ChargeDailyTime;
    [Wire] public byte WishingingLottery1; // draws today of wishing lottery 1
    [Wire] public byte WishingingLottery2; // draws today of wishing lottery 2
    [Wire] public byte WishingingLotteryBigCount1; // draws of lottery 1 counted toward its big reward
    [Wire] public byte WishingingLotteryBigCount2; // draws of lottery 2 counted toward its big reward
    [Wire] public int LotteryType1FreeTime; // time of the last free draw of lottery 1
    [Wire] public int LotteryType2FreeTime; // time of the last free draw of lottery 2
    [Wire] public readonly CustomArray<DPlayerBabyInfo> BabyList = new(64);
    [Wire] public readonly CustomArrayValue<int> BabyCombatList = new(10); // pet ids in the combat slots, by slot
    [Wire] public readonly CustomBitArray BabyOpenFlag = new(10); // opened pet combat slots
    [Wire] public readonly CustomArray<DPlayerTalentInfo> TalentData = new(64);
    [Wire] public int UseTalentPoint;
    [Wire] public int UseTalentPoint2; // talent points of the second kind spent
    [Wire] public int TotalTalentPoint;
    [Wire] public readonly DPlayerBuildCookingBox CookingBox = new();
    [Wire] public readonly SmithProcessBox ProcessBox = new(); // the smithy's work orders
    [Wire] public readonly DWorldPayGiftData PayGiftData = new(); // paid gift packs
    [Wire] public readonly DWorldPreciseGiftData PreciseGiftData = new(); // targeted gift offers
    [Wire] public readonly DGodMusic MusicData = new(); // the music-god temple
    [Wire] public readonly DPlayerGameFashion FashionBox = new(); // fashion owned and worn
    [Wire] public byte VigourCount; // stamina purchases today
    [Wire] public byte FreeReviveCount; // free revives used today
    [Wire] public byte HuntingTimes; // hunting-ground runs today
    [Wire] public byte HuntingFreeTimes; // free hunting-ground runs used today
    [Wire] public byte ItemReviveCount; // revives by item in the running battle
    // Stone purchases today, per purchase kind.
    [Wire] public readonly CustomArrayValue<byte> StoneMoneyCountList = new(3, defaultVal: 0);
    // Free stone collections today, per kind.
    [Wire] public readonly CustomArrayValue<byte> FreeStoneMoneyCountList = new(3, defaultVal: 0);
    // Time of the last free stone collection, per kind.
    [Wire] public readonly CustomArrayValue<int> FreeStoneRefreshTime = new(3, defaultVal: 0);
    [Wire] public byte QuickGameEndTimes; // quick finishes (raids) used today
    [Wire] public readonly EquipCommonProp EquipRecoinProp = new(); // recast properties offered and not yet accepted
    [Wire] public long EquipRecoinPropItemGUID = -1; // item that the offered recast belongs to
    [Wire] public byte OblationNotSkill; // how often gods have given offerings in place of a skill
    [Wire] public readonly CustomArrayValue<byte> ViewVideoList = new(16); // advert videos watched today, per video kind
    // Advert videos completed today, per video kind.
    [Wire] public readonly CustomArrayValue<byte> ViewVideoListFinish = new(16);
    [Wire] public readonly ArtizanData Artizan = new(); // the artisan workshop
    [Wire] public readonly HeadData Head = new(); // avatar heads and frames
    [Wire] public readonly DFestivalBox FestivalBox = new(); // festival state of season edition A
    [Wire] public readonly CustomArray<DWeeksInfo> ActivityWeekList = new(12); // weeks of the season stages (modes 4 and 5)
    [Wire] public int CurActivityWeeks; // current week, modes 4 and 5
    [Wire] public int ActivityMaxWeeks; // highest unlocked week, modes 4 and 5
    [Wire] public readonly SDKRecord SdkRecord = new(); // platform-account record
    [Wire] public readonly GamePlayerGameMonsterData StageMonsterData = new(); // monster counters of the running battle
    [Wire] public int QuestActivityGameTimes; // season-stage battles (modes 4 and 5) started today
    [Wire] public byte WishingingLottery3; // draws today of wishing lottery 3 (the pet box)
    [Wire] public byte WishingingLotteryBigCount3; // draws of lottery 3 counted toward its big reward
    [Wire] public int LotteryType3FreeTime; // time of the last free draw of lottery 3
    [Wire] public readonly GamePlayerGameCollectionData CollectionData = new(); // collections of the running battle
    [Wire] public int HuntingRoomIndex = -1; // room of the running battle that is the hunting room
    [Wire] public int HuntingRewardItemID = -1;
    [Wire] public readonly DFestivalBox2 FestivalBox2 = new(); // festival state of season edition B
    [Wire] public readonly CustomArrayValue<int> ActivityWeekOpenTimeList = new(12); // when each season week opened, by week
    [Wire] public readonly CustomBitArray SeasonAdditionGainFlagList = new(128); // season blessings gained
    [Wire] public readonly CustomBitArray SeasonAdditionActiveFlagList = new(128);
    [Wire] public bool IsSeasonNeedRollBack; // the season progress is to be rolled back
    [Wire] public readonly LimitTimeChestBox TimeChestBox = new();
    [Wire] public readonly CollectPearlBox CollectPearl = new(); // the pearl-collecting event
    [Wire] public readonly FishBox FishData = new(); // the fishing event
    [Wire] public readonly EquipCommonProp EquipExtRecoinProp = new(); // extra-attribute recast offered and not yet accepted
    [Wire] public long EquipExtRecoinPropItemGUID = -1; // item that the extra-attribute recast belongs to
    [Wire] public readonly SeasonGameStarData SeasonGameStar = new();
    [Wire] public readonly HellTreasureBox TreasureBox = new(); // hell treasure boxes of the running battle
    [Wire] public readonly PDBabyData BabyData = new(); // pet souls, bonds and pet lottery weeks
    [Wire] public readonly DPlayerGameGuardTribe GuardTribe = new(); // the defend-the-tribe event
    [Wire] public int PassportAndQuestHotSpotCount; // trial-passport progress count
    [Wire] public readonly PassportQuestHotSpotBox PassportAndQuestHotSpot = new();
    [Wire] public byte PayReviveCount; // paid revives in the running battle

    /// <summary>The buildings of the tribe. They are sent behind this record, not in it.</summary>
    public readonly CustomArray<BuildListInfo> BuildList = new(BUILD_LIST_DEFINE.BUILD_LIST_NUM);

    /// <summary>How long the last battle took. It is not sent with this record.</summary>
    public int FirstDurationTime { get; set; }

    /// <summary>Whether today's free run in the secret realm is still there.</summary>
    public bool IsSecretFreeTime(uint now) => SecretFreeTime != (int)(now - now % TimeAPI.Day);

    [ForScripts]
    public bool GetRunIsElite() => RunIsElite == Station.HeroRoad;

    public void SetRunIsElite(int mode) => RunIsElite = mode;

    /// <summary>When a week of the season opened; -1 when it has not.</summary>
    public int GetSeasonOpenTime(int weekID) =>
        (uint)weekID < (uint)ActivityWeekOpenTimeList.GetMaxNum() ? ActivityWeekOpenTimeList[weekID] : -1;

    /// <summary>Days since a week of the season opened; -1 when it has not.</summary>
    public int GetSeaonOpenDailyNum(int weekID, uint now)
    {
        var openTime = GetSeasonOpenTime(weekID);
        return openTime == -1 ? -1 : Math.Max(0, (int)(now / TimeAPI.Day) - (int)((uint)openTime / TimeAPI.Day));
    }

    partial void OnCleaned()
    {
        BuildList.CleanUp();
        FirstDurationTime = 0;
    }

    partial void OnCopied(DPlayerGameRunData source)
    {
        BuildList.CopyFrom(source.BuildList);
        FirstDurationTime = source.FirstDurationTime;
    }
}
