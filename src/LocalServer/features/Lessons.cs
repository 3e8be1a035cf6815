using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Ends lessons that a player needs no more. What a lesson opens must not stay shut for him.</summary>
internal static class Lessons
{
    /// <summary>What stands in the slot of a guide that has said all.</summary>
    private const int Over = 3;

    /// <summary>The room behind the tutorial.</summary>
    private const int FirstRealRoom = 3;

    /// <summary>The guides of single features.</summary>
    private static readonly int[] guides =
    [
        PlayerSlot.CardGuide, PlayerSlot.PetGuide, PlayerSlot.WordGuide, PlayerSlot.EquipmentGuide, PlayerSlot.TribeGuide,
    ];

    /// <summary>The level at which a feature waits for its lesson, where that is kept, and what stands there when it is over.</summary>
    private static readonly (int Level, int Slot, int Value)[] openers = [(10, PlayerSlot.ForgeLesson, 1), (20, PlayerSlot.PetLesson, 2)];

    public static void Prepare(GameServer server, Character player)
    {
        var slots = player.Settings.CustomData;
        if (!server.Teaches)
        {
            foreach (var guide in guides)
                slots[guide] = Over;
            slots[PlayerSlot.ForgeLesson] = 1;
            slots[PlayerSlot.BattleAgain] = 2;
            slots[PlayerSlot.PetLesson] = 2;
        }

        var best = player.Run.GetWeeksMaxInfo(Station.Story);
        if (!server.Teaches || best.WeeksID > 0 || best.CurStage > 1 || best.StageNum >= FirstRealRoom)
            slots[PlayerSlot.Taught] = 1;
        foreach (var (_, slot, value) in Outgrown(player))
            slots[slot] = value;
    }

    /// <summary>Called when the player has reached a level.</summary>
    public static void Grow(Request r)
    {
        foreach (var (_, slot, value) in Outgrown(r.Player))
        {
            r.Player.Settings.CustomData[slot] = value;
            r.Answer(Told.CMD_UPDATE_CUSTOM_DATA, slot, value, 0);
        }
    }

    private static IEnumerable<(int Level, int Slot, int Value)> Outgrown(Character player) =>
        openers.Where(opener => player.Progress.Level >= opener.Level && player.Settings.CustomData[opener.Slot] < opener.Value);
}
