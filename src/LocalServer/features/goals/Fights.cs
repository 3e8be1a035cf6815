using ClientLogic.GameCommon;
using Game.Services;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What a battle counts for: that it was begun, whom the hero has beaten in a room, or that he was.</summary>
internal static class Fights
{
    /// <summary>How many modes count defeats in slots of their own.</summary>
    private const int Modes = 3;

    public static void Register(HandlerTable on)
    {
        // The player's screens count defeats, too.
        for (var mode = 0; mode < Modes; mode++)
        {
            var slot = PlayerSlot.Defeats + mode;
            on.Slot(slot, (r, _) => r.Player.Settings.CustomData[slot]);
        }

        // The pedlar was there: those before him are forgotten.
        on.Slot(PlayerSlot.DefeatsSinceHelp,
            static (r, asked) => Math.Min(asked, r.Player.Settings.CustomData[PlayerSlot.DefeatsSinceHelp]));
    }

    /// <summary>Counts the start of a battle; some modes have a count of their own, too.</summary>
    public static void CountStart(Request r, STATION_TYPE mode)
    {
        r.Count(Deed.Adventure);
        switch (mode)
        {
            case STATION_TYPE.IMMORTAL: r.Count(Deed.ImmortalGame); break;
            case STATION_TYPE.SECRET: r.Count(Deed.Realm); break;
            case STATION_TYPE.ELITE: r.Count(Deed.HeroRoad); break;
        }
    }

    /// <summary>A room is won: all who stand in its tables have fallen.</summary>
    /// <param name="isLast">There is a boss in any case.</param>
    public static void CountKills(Request r, bool isLast)
    {
        var rules = r.Server.Rules;
        var room = rules.Level_main.GetBeanById(r.Player.Memory.Scene);
        // In the first rooms of all, those in fixed places are small.
        var isBoss = isLast || room is { StartMonsterID: > 0, StageID: not GuideManager.FirstStageID };
        var fallen = rules.Level_monsterMain.GetBeanById(room?.RanStartID ?? -1)?.mList.Count ?? 0;
        if (isBoss)
            fallen++;
        if (fallen > 0)
            r.Count(Deed.Monster, fallen);
        if (isBoss)
            r.Count(Deed.Boss);
    }

    /// <returns>How often the hero was beaten in this week of his way, as the
    /// client hears it: the pedlar comes to those who need help.</returns>
    public static long CountDefeat(Request r)
    {
        var mode = r.Player.Run.RunIsElite;
        if (mode is >= 0 and < Modes)
            Raise(PlayerSlot.Defeats + mode);
        Raise(PlayerSlot.DefeatsSinceHelp);
        Offers.RestockPedlar(r);
        var defeats = r.Player.Run.GetCurWeeksInfo(mode).DieNumList;
        defeats.Set(0, (byte)Math.Min(defeats[0] + 1, byte.MaxValue));
        return defeats[0];

        void Raise(int slot)
        {
            var settings = r.Player.Settings;
            settings.CustomData[slot]++;
            r.Answer(Told.CMD_UPDATE_CUSTOM_DATA, slot, settings.CustomData[slot], settings.CustomDataFlag[slot] ? 1 : 0);
        }
    }
}
