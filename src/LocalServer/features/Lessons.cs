using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Ends lessons of the tutorial that a player does not need. Otherwise features that open with a lesson would stay closed.
/// </summary>
internal static class Lessons
{
    /// <summary>The value in the slot of a guide that is over.</summary>
    private const int GuideIsOver = 3;

    /// <summary>The first room after the tutorial.</summary>
    private const int FirstRealRoom = 3;

    /// <summary>The slots of the guides to single features.</summary>
    private static readonly int[] guideSlots =
    [
        PlayerSlot.CardGuide, PlayerSlot.PetGuide, PlayerSlot.WordGuide, PlayerSlot.EquipmentGuide, PlayerSlot.TribeGuide,
    ];

    /// <summary>
    /// Features that wait for a lesson from a certain level on: the level, the slot of the lesson, and its value when it is over.
    /// </summary>
    private static readonly (int Level, int Slot, int Value)[] featureLessons =
    [
        (10, PlayerSlot.ForgeLesson, 1), (20, PlayerSlot.PetLesson, 2),
    ];

    public static void PrepareEntry(GameServer server, Character player)
    {
        var slots = player.Settings.CustomData;
        if (!server.HasLessons)
        {
            foreach (var guide in guideSlots)
                slots[guide] = GuideIsOver;
            foreach (var (_, slot, value) in featureLessons)
                slots[slot] = value;
            slots[PlayerSlot.SecondBattleLesson] = 2;
        }

        var bestWeek = player.Run.GetWeeksMaxInfo(Station.Story);
        if (!server.HasLessons || bestWeek.WeeksID > 0 || bestWeek.CurStage > 1 || bestWeek.StageNum >= FirstRealRoom)
            slots[PlayerSlot.BattleLesson] = 1;
        foreach (var (_, slot, value) in OutgrownLessons(player))
            slots[slot] = value;
    }

    /// <summary>Ends the lessons that the player has outgrown by a new level.</summary>
    public static void EndOutgrown(Request request)
    {
        foreach (var (_, slot, value) in OutgrownLessons(request.Player))
        {
            request.Player.Settings.CustomData[slot] = value;
            request.Answer(Result.CMD_UPDATE_CUSTOM_DATA, slot, value, 0);
        }
    }

    private static IEnumerable<(int Level, int Slot, int Value)> OutgrownLessons(Character player) =>
        featureLessons.Where(lesson => player.Progress.Level >= lesson.Level && player.Settings.CustomData[lesson.Slot] < lesson.Value);
}
