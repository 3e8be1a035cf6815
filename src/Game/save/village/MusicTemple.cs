using ClientLogic.Data;
using Game.App;

namespace Game.Save;

/// <summary>The temple of music. Each day on which the player is online for some time brings a story, and stories bring rewards.</summary>
public sealed class MusicTemple(LocalSave save)
{
    private const int FirstMelody = 1;

    private Sequence? storyTimer;

    private static uint Today => (uint)TimeAPI.GetDaily(offset: 0);

    /// <summary>Whether the player can read today's story: he has been online for long enough, and has not read it yet.</summary>
    public bool HasStory => save.RunData.MusicData.LastDaily < Today && SecondsToStory <= 0;

    /// <summary>Whether today's story is read, and the melody has another one.</summary>
    public bool HasStoryTomorrow =>
        save.RunData.MusicData.LastDaily >= Today && NextStory(save.RunData.MusicData.CurMusicID) is not null;

    /// <summary>For how many more seconds the player has to be online today before there is a story.</summary>
    public long SecondsToStory => GameConfig.GetValue<int>(Tuning.NoteMinutes) * 60L - save.base_lg.GetAllLoginTime();

    /// <summary>Announces today's story as soon as the player has been online for long enough.</summary>
    public void AwaitStory()
    {
        storyTimer?.Kill();
        storyTimer = null;
        if (save.RunData.MusicData.LastDaily >= Today)
            return;
        if (HasStory)
            Announce();
        else
            storyTimer = Tweens.After(SecondsToStory, Announce);
    }

    /// <summary>The first story of a melody that the player has not read, or null.</summary>
    public God_Music.SignReward? NextStory(int melodyID) =>
        LocalModelManager.Instance.God_Music.GetBeanById(melodyID)?.SignRewardList.Find(story =>
        {
            var flag = FlagOf(story);
            return flag >= 0 && !save.RunData.MusicData.StoriesList[flag];
        });

    /// <summary>Whether the temple has a reward to take, or a story for today.</summary>
    /// <param name="except">A melody that is left out; -1 for none.</param>
    public bool HasReward(int except = -1)
    {
        var music = save.RunData.MusicData;
        return music.FinalRewardStatus == DGodMusic.FinalRewardReady
            || LocalModelManager.Instance.God_Music.GetGodMusicDict().Values.Any(melody => melody.ID != except && HasReward(melody, music));
    }

    private void Announce()
    {
        save.Badges.Refresh();
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private bool HasReward(God_Music melody, DGodMusic music)
    {
        var stories = melody.SignRewardList.ConvertAll(FlagOf);
        var isPlayed = music.MusicList[melody.ID];
        var hasChest = isPlayed && !music.BigRewardList[melody.ID];
        var canBePlayed = !isPlayed && stories.TrueForAll(IsRead);
        var hasGift = stories.Exists(flag => IsRead(flag) && !music.StoriesRewardList[flag]);
        var currentMelody = music.ProcessID == -1 ? FirstMelody : music.ProcessID;
        var hasNewStory = melody.ID == currentMelody && stories.Exists(flag => flag >= 0 && !IsRead(flag)) && HasStory;
        return hasChest || canBePlayed || hasGift || hasNewStory;

        bool IsRead(int flag) => flag >= 0 && music.StoriesList[flag];
    }

    /// <summary>The bit that stands for a story in the player's record; -1 for a story without a row.</summary>
    private int FlagOf(God_Music.SignReward story) => LocalModelManager.Instance.God_MusicStories.GetBeanById(story.StoryID)?.Flag ?? -1;
}
