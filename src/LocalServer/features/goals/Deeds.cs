using System.Collections.Frozen;
using ClientLogic.Common.ConfigBase;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>What players do that quests and achievements count, with the numbers that tables give it.</summary>
public enum Deed
{
    Level = 3, // as a total
    Adventure = 5,
    BagBox = 6,
    Chapter = 9,
    Quest = 15,
    Room = 16,
    Draw = 21,
    PlaceRaised = 28,
    Worn = 35,
    Monster = 101,
    Boss = 102,
    Hunt = 103,
    Finds = 104,
    Harvest = 105,
    Star = 106,
    TakenApart = 107,
    Forged = 108,
    Wish = 109,
    OakWish = 110,
    BasketWish = 111,
    PetFed = 112,
    Talent = 113,
    Building = 114,
    Gem = 115,
    SnailBargain = 116,
    Spent = 117,
    DiamondsSpent = 118,
    KeysSpent = 119,
    Skill = 120,
    ImmortalGame = 121,
    Realm = 122,
    HeroRoad = 123,
    Note = 124,
    Video = 125,
    StageRaised = 127,
    Pets = 128, // as a total
    PetTalent = 129,
    Revival = 130,
    Unhurt = 131,
    Bargain = 132,
    Login = 133,
    EventQuest = 134,
    GoldEarned = 135,
    StallBargain = 136,
    TreasureTrail = 137,
}

/// <summary>How event quests ask for deeds.</summary>
public static class Deeds
{
    private static readonly FrozenDictionary<string, Deed> words = new Dictionary<string, Deed>
    {
        ["[主角等级]"] = Deed.Level,
        ["[开始冒险]"] = Deed.Adventure,
        ["[开启宝箱]"] = Deed.BagBox,
        ["[通关章节次数]"] = Deed.Chapter,
        ["[提交任务]"] = Deed.Quest,
        ["[通过房间]"] = Deed.Room,
        ["[抽取宝箱]"] = Deed.Draw,
        ["[强化部位]"] = Deed.PlaceRaised,
        ["[穿戴装备]"] = Deed.Worn,
        ["[击败怪物]"] = Deed.Monster,
        ["[击败首领]"] = Deed.Boss,
        ["[快速狩猎]"] = Deed.Hunt,
        ["[领取狩猎]"] = Deed.Finds,
        ["[收获部落]"] = Deed.Harvest,
        ["[装备升星]"] = Deed.Star,
        ["[分解装备]"] = Deed.TakenApart,
        ["[锻造]"] = Deed.Forged,
        ["[祈祷次数]"] = Deed.Wish,
        ["[喂养宠物]"] = Deed.PetFed,
        ["[学习天赋]"] = Deed.Talent,
        ["[升级建筑]"] = Deed.Building,
        ["[合成宝石]"] = Deed.Gem,
        ["[商店购买]"] = Deed.SnailBargain,
        ["[减少货币]"] = Deed.Spent,
        ["[学习技能]"] = Deed.Skill,
        ["[不朽游戏]"] = Deed.ImmortalGame,
        ["[诸神秘境]"] = Deed.Realm,
        ["[英雄之路]"] = Deed.HeroRoad,
        ["[聆听乐章]"] = Deed.Note,
        ["[观看视频]"] = Deed.Video,
        ["[装备升阶]"] = Deed.StageRaised,
        ["[拥有宠物]"] = Deed.Pets,
        ["[宠物天赋]"] = Deed.PetTalent,
        ["[复活]"] = Deed.Revival,
        ["[无伤房间]"] = Deed.Unhurt,
        ["[冒险事件]"] = Deed.Bargain,
        ["[每日登录]"] = Deed.Login,
        ["[活动任务]"] = Deed.EventQuest,
        ["[获得金币]"] = Deed.GoldEarned,
        ["[小摊购买]"] = Deed.StallBargain,
    }.ToFrozenDictionary();

    /// <summary>What these commands ask for is a deed by itself, once it is done. All others are counted where they happen.</summary>
    private static readonly FrozenDictionary<(int Command, long Option), Deed> commands = new Dictionary<(int Command, long Option), Deed>
    {
        [((int)CMD_EQUIP_STAR_UP, 0)] = Deed.Star,
        [((int)CMD_EQUIP_STAGE_UP, 0)] = Deed.StageRaised,
        [((int)CMD_EQUIP_DECOMPOSE, 0)] = Deed.TakenApart,
        [((int)CMD_ITEM_COMPOUND, 0)] = Deed.Gem,
        [((int)CMD_BABY_LEVEL_UP, 0)] = Deed.PetFed,
        [((int)CMD_MUSIC_DAILY_SIGN, 0)] = Deed.Note,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD)] = Deed.Harvest,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE)] = Deed.Building,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START)] = Deed.Forged,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM)] = Deed.SnailBargain,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD)] = Deed.Hunt,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_SELECT_SKILL)] = Deed.Skill,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM)] = Deed.Bargain,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_OBLATION_DEDUCTION)] = Deed.Bargain,
    }.ToFrozenDictionary();

    internal static void CountCommand(this Request r, int command, long option)
    {
        if (commands.TryGetValue((command, option), out var deed))
            r.Count(deed);
    }

    /// <summary>The counters that a row wants to be moved by a deed.</summary>
    public static List<int> CountersOf(this RowData row, Deed deed) =>
    [
        .. (row.GetDBCList("HookEvent") ?? []).Where(hook => hook.IntValue == (int)deed)
            .Select(hook => row.GetSubDBC("HookEventFunc", hook.KeyStr)?.GetArg(0, -1) ?? -1).Where(counter => counter >= 0),
    ];

    /// <summary>Whether a goal counts a deed.</summary>
    /// <param name="goal">The deed with how often, and where or of what.</param>
    /// <param name="deed">What was done.</param>
    /// <param name="what">The chapter, the currency or the chest.</param>
    public static bool Counts(this DBCKeyValue goal, Deed deed, int what)
    {
        if (goal.StrValue is not { } word || words.GetValueOrDefault(word) != deed)
            return false;
        var wanted = goal.GetArg(SaysWhatFirst(deed) ? (byte)0 : (byte)1, -1);
        return wanted == -1 || wanted == what || deed == Deed.Chapter && wanted == 0;
    }

    /// <summary>How often the deed is to be done.</summary>
    public static int Times(this DBCKeyValue goal) =>
        goal.GetArg(goal.StrValue is { } word && SaysWhatFirst(words.GetValueOrDefault(word)) ? (byte)1 : (byte)0, 1);

    /// <summary>Most goals say how often first, and then where or of what.</summary>
    private static bool SaysWhatFirst(Deed deed) => deed is Deed.Chapter or Deed.Wish;
}
