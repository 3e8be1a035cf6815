using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>The first melody has four notes, and each has its day.</summary>
public sealed class MelodyTests : EventTest
{
    private static readonly long[] song = [1, 1, 3, 5, 1, -1, -1, -1];

    [Fact]
    public void Four_days_make_a_melody_and_its_chest_opens_once()
    {
        Ask(CMD_MUSIC_DAILY_SIGN);
        Assert.Single(Player.Errors); // the player has only just come
        for (var day = 2; day <= 5; day++)
        {
            Ask(CMD_MUSIC_ANSWER, song);
            GoTo(day);
            Ask(CMD_MUSIC_DAILY_SIGN);
            Ask(CMD_MUSIC_DAILY_SIGN);
            Ask(CMD_MUSIC_GET_REWARD, 1, day - 1);
        }

        Assert.Equal(9, Player.Errors.Count); // a second note and a song too early on each day
        Ask(CMD_MUSIC_ANSWER, song);
        Assert.True(Me.Run.MusicData.MusicList[1]);
        for (var i = 0; i < 2; i++)
            Ask(CMD_MUSIC_GET_BIG_REWARD, 1, 0);
        Ask(CMD_MUSIC_SELECT_MUSIC, 3);
        Assert.Equal(11, Player.Errors.Count);
        Assert.Equal(2, Me.Run.MusicData.ProcessID);
        Assert.Contains(Me.Bag.GetItemList(), static item => item.IsValid() && item.ItemID == 70008);
        Assert.Contains(70008, Player.AnnouncedItems); // the window closes without a list of gifts
    }

    /// <summary>Who only looks into the temple has heard nothing new.</summary>
    [Fact]
    public void A_quest_for_a_new_note_waits_until_one_is_learned()
    {
        const ushort listen = 28;
        GoTo(2);
        Me.Quests.AcceptQuest(new() { QuestID = listen, Status = (byte)QUEST_STATUS.QS_ACCEPTED });
        Ask(CMD_MUSIC_SELECT_MUSIC, -1);
        Assert.Equal((byte)QUEST_STATUS.QS_ACCEPTED, Me.Quests.GetDoingQuest(listen)!.Status);
        Ask(CMD_MUSIC_DAILY_SIGN);
        Assert.Equal((byte)QUEST_STATUS.QS_COMPLETE, Me.Quests.GetDoingQuest(listen)!.Status);
    }
}
