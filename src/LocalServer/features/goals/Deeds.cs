using System.Collections.Frozen;
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>Which commands are deeds, and how quests and achievements ask for deeds.</summary>
public static class Deeds
{
    /// <summary>The commands that are a deed by themselves, once they are carried out. Other deeds are counted where they happen.</summary>
    private static readonly FrozenDictionary<(int Command, long Option), Deed> commands = new Dictionary<(int Command, long Option), Deed>
    {
        [((int)CMD_EQUIP_STAR_UP, 0)] = Deed.Star,
        [((int)CMD_EQUIP_STAGE_UP, 0)] = Deed.ItemStageRaised,
        [((int)CMD_EQUIP_DECOMPOSE, 0)] = Deed.ItemTakenApart,
        [((int)CMD_ITEM_COMPOUND, 0)] = Deed.Gem,
        [((int)CMD_BABY_LEVEL_UP, 0)] = Deed.PetFed,
        [((int)CMD_MUSIC_DAILY_SIGN, 0)] = Deed.Note,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD)] = Deed.Harvest,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE)] = Deed.Building,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START)] = Deed.ItemForged,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM)] = Deed.SnailBargain,
        [((int)CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD)] = Deed.Hunt,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_SELECT_SKILL)] = Deed.Skill,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM)] = Deed.Bargain,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_OBLATION_DEDUCTION)] = Deed.Bargain,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHAVIOR_GOD_SPRING_OBLATION)] = Deed.Bargain,
        [((int)CMD_GAME_OPTION, (int)GAME_BEHVAIOR_ADVENTURE_OPTION)] = Deed.Bargain,
    }.ToFrozenDictionary();

    internal static void CountCommand(this Request request, int command, long option)
    {
        if (commands.TryGetValue((command, option), out var deed))
            request.Count(deed);
    }

    /// <summary>Whether a deed is done in battles, and so in a chapter.</summary>
    public static bool IsInBattle(this Deed deed) => deed is Deed.Adventure or Deed.Room or Deed.Chapter or Deed.Monster or Deed.Boss;

    /// <summary>The counters of a quest or an achievement that a deed moves.</summary>
    public static List<int> CountersOf(this RowData row, Deed deed)
    {
        var hooks = (row.GetDBCList("HookEvent") ?? []).Where(hook => hook.IntValue == (int)deed);
        var counters = hooks.Select(hook => row.GetSubDBC("HookEventFunc", hook.KeyStr)?.GetArg(0, -1) ?? -1);
        return [.. counters.Where(static counter => counter >= 0)];
    }

    /// <summary>Whether a goal counts a deed.</summary>
    /// <param name="goal">A deed, how often it is to be done, and the chapter, currency or chest that it needs.</param>
    /// <param name="deed">What was done.</param>
    /// <param name="subject">The chapter, the currency or the chest.</param>
    public static bool Counts(this DBCKeyValue goal, Deed deed, int subject)
    {
        if (goal.StrValue is not { } word || DeedWords.All.GetValueOrDefault(word) != deed)
            return false;
        var subjectIndex = NamesSubjectFirst(deed) ? (byte)0 : (byte)1;
        var neededSubject = goal.GetArg(subjectIndex, -1);
        // -1 stands for any subject. For chapters, 0 does so, too.
        var isAny = neededSubject == -1 || (deed == Deed.Chapter && neededSubject == 0);
        return isAny || neededSubject == subject;
    }

    /// <summary>How often the deed of a goal is to be done.</summary>
    public static int NeededTimes(this DBCKeyValue goal)
    {
        var isSubjectFirst = goal.StrValue is { } word && NamesSubjectFirst(DeedWords.All.GetValueOrDefault(word));
        var timesIndex = isSubjectFirst ? (byte)1 : (byte)0;
        return goal.GetArg(timesIndex, 1);
    }

    /// <summary>Whether goals for a deed name the chapter or chest before the number of times. Most name the number first.</summary>
    private static bool NamesSubjectFirst(Deed deed) => deed is Deed.Chapter or Deed.Wish;
}
