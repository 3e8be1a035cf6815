using ClientLogic.GameCommon;
using Game.Services;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Counts battles that begin, monsters that fall, and defeats of the hero.</summary>
internal static class Fights
{
    /// <summary>How many modes count defeats in a slot of their own: those with the lowest numbers.</summary>
    private const int CountedModes = 3;

    /// <summary>More monsters than this never fall in one room.</summary>
    private const int MostKills = 500;

    public static void Register(HandlerTable on)
    {
        // The client also counts defeats. Its number is ignored: the answer is the server's own count.
        for (var mode = 0; mode < CountedModes; mode++)
        {
            var slot = PlayerSlot.Defeats + mode;
            on.Slot(slot, (request, _) => request.Player.Settings.CustomData[slot]);
        }

        // After a visit of the pedlar the client sets the count back. It can lower the count, not raise it.
        on.Slot(PlayerSlot.DefeatsSinceHelp,
            static (request, askedValue) => Math.Min(askedValue, request.Player.Settings.CustomData[PlayerSlot.DefeatsSinceHelp]));

        on.Slot(PlayerSlot.SeenDeed, CountSeenDeed);
        on.Slot(PlayerSlot.RoomKills, CountKills);
    }

    /// <summary>Counts the start of a battle. Some modes are also counted by themselves.</summary>
    public static void CountStart(Request request, STATION_TYPE mode)
    {
        request.Count(Deed.Adventure);
        switch (mode)
        {
            case STATION_TYPE.IMMORTAL: request.Count(Deed.ImmortalGame); break;
            case STATION_TYPE.SECRET: request.Count(Deed.Realm); break;
            case STATION_TYPE.ELITE: request.Count(Deed.HeroRoad); break;
        }
    }

    /// <summary>Counts the boss of a room that is won, if it has one.</summary>
    /// <param name="isLast">Whether it is the last room, which always has a boss.</param>
    public static void CountBoss(Request request, bool isLast)
    {
        // A monster in a fixed place is a boss, except in the very first chapter.
        var room = request.Server.Rules.Level_main.GetBeanById(request.Player.Memory.Scene);
        if (isLast || room is { StartMonsterID: > 0, StageID: not GuideManager.FirstStageID })
            request.Count(Deed.Boss);
    }

    /// <summary>Counts the monsters of a room. Only the client knows how many came, and who was called or has split.</summary>
    private static int CountKills(Request request, int kills)
    {
        if (kills > 0 && IsInRun(request))
            request.Count(Deed.Monster, Math.Min(kills, MostKills));
        return kills;
    }

    /// <summary>Counts what costs nothing that the server keeps: a skill has let the hero get up, or he has signed a contract.</summary>
    private static int CountSeenDeed(Request request, int deed)
    {
        if ((Deed)deed is Deed.Revival or Deed.Bargain && IsInRun(request))
            request.Count((Deed)deed);
        return deed;
    }

    /// <summary>Whether a battle runs that counts; practice does not.</summary>
    private static bool IsInRun(Request request) =>
        request.Player.Journey.IsRunning && request.Player.Run.RunIsElite != Station.Training;

    /// <summary>Counts a defeat of the hero.</summary>
    /// <returns>The defeats in this week of the mode. The client sends the pedlar to players who have many.</returns>
    public static long CountDefeat(Request request)
    {
        var mode = request.Player.Run.RunIsElite;
        if (mode is >= 0 and < CountedModes)
            RaiseCounter(PlayerSlot.Defeats + mode);
        RaiseCounter(PlayerSlot.DefeatsSinceHelp);
        Offers.RestockPedlar(request);
        var defeats = request.Player.Run.GetCurWeeksInfo(mode).DieNumList;
        defeats.Set(0, (byte)Math.Min(defeats[0] + 1, byte.MaxValue));
        return defeats[0];

        void RaiseCounter(int slot)
        {
            var settings = request.Player.Settings;
            settings.CustomData[slot]++;
            request.Answer(Result.CMD_UPDATE_CUSTOM_DATA, slot, settings.CustomData[slot], settings.CustomDataFlag[slot] ? 1 : 0);
        }
    }
}
