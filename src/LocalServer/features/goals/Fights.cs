using System.Numerics;
using ClientLogic.GameCommon;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What a battle counts for: that it was begun, whom the hero has beaten in a room, or that he was.</summary>
internal static class Fights
{
    private const int FirstDefeats = 350, Modes = 3, SinceHelp = 380; // slots: by mode, and since help was last offered

    /// <summary>Some ways to fight count by themselves too.</summary>
    public static void CountStart(Request r, STATION_TYPE mode)
    {
        r.Count(Deed.Adventure);
        if (mode switch { STATION_TYPE.IMMORTAL => Deed.ImmortalGame, STATION_TYPE.SECRET => Deed.Realm, STATION_TYPE.ELITE => Deed.HeroRoad, _ => default } is var deed and not default(Deed))
            r.Count(deed);
    }

    /// <param name="r">The end of a room.</param>
    /// <param name="fallen">A bit for each monster of the room.</param>
    /// <param name="isLast">There its boss was.</param>
    public static void CountKills(Request r, ushort fallen, bool isLast)
    {
        if (fallen != 0)
            r.Count(Deed.Monster, BitOperations.PopCount(fallen));
        if (isLast)
            r.Count(Deed.Boss);
    }

    public static void CountDefeat(Request r)
    {
        if (r.Player.Run.RunIsElite is >= 0 and < Modes and var mode)
            Raise(FirstDefeats + mode);
        Raise(SinceHelp);

        void Raise(int slot) => r.Answer(Told.CMD_UPDATE_CUSTOM_DATA, slot, ++r.Player.Settings.CustomData[slot], r.Player.Settings.CustomDataFlag[slot] ? 1 : 0);
    }
}
