using ClientLogic.Data;
using Game.App;

namespace Game.Save;

/// <summary>The temple of music: a story for each day that the player is there for a while, and what the stories bring.</summary>
public sealed class MusicTemple(LocalSave save)
{
    private Sequence? musicSign;

    private static uint Today => (uint)TimeAPI.GetDaily(0);

    /// <summary>Whether the player has been online for long enough, and has not signed in yet.</summary>
    public bool HasStory => save.RunData.MusicData.LastDaily < Today && SecondsToStory <= 0;

    /// <summary>Seconds that the player must still be here today before there is a story.</summary>
    public long SecondsToStory => GameConfig.GetValue<int>(Tuning.SongMinutes) * 60L - save.base_lg.GetAllLoginTime();

    /// <summary>Tells of the day's story as soon as the player has been online for long enough.</summary>
    public void Await()
    {
        musicSign?.Kill();
        musicSign = null;
        if (save.RunData.MusicData.LastDaily >= Today)
            return;
        if (HasStory)
            Tell();
        else
            musicSign = Tweens.After(SecondsToStory, Tell);
    }

    private void Tell()
    {
        save.Badges.Renew();
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    /// <summary>The first story of a melody that the player has not read, or null.</summary>
    public God_Music.SignReward? NextStory(int melody) =>
        LocalModelManager.Instance.God_Music.GetBeanById(melody)?.SignRewardList.Find(story =>
        {
            var flag = FlagOf(story);
            return flag >= 0 && !save.RunData.MusicData.StoriesList[flag];
        });

    /// <summary>Rewards of the temple of music that wait, or a story for today.</summary>
    /// <param name="except">A melody that does not count.</param>
    public bool HasReward(int except = -1)
    {
        var music = save.RunData.MusicData;
        return music.FinalRewardStatus == 1
            || LocalModelManager.Instance.God_Music.GetGodMusicDict().Values.Any(melody => melody.ID != except && HasReward(melody, music));
    }

    private bool HasReward(God_Music melody, DGodMusic music)
    {
        if (music.MusicList[melody.ID] && !music.BigRewardList[melody.ID])
            return true;
        var stories = melody.SignRewardList.ConvertAll(FlagOf);
        if (!music.MusicList[melody.ID] && stories.TrueForAll(flag => flag >= 0 && music.StoriesList[flag]))
            return true;
        if (stories.Exists(flag => flag >= 0 && music.StoriesList[flag] && !music.StoriesRewardList[flag]))
            return true;
        var isCurrent = melody.ID == (music.ProcessID == -1 ? 1 : music.ProcessID);
        return isCurrent && stories.Exists(flag => flag >= 0 && !music.StoriesList[flag]) && HasStory;
    }

    private int FlagOf(God_Music.SignReward sign) => LocalModelManager.Instance.God_MusicStories.GetBeanById(sign.StoryID)?.Flag ?? -1;
}
