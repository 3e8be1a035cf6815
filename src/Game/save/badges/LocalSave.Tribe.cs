using ClientLogic.Data;
using Game.App;

namespace Game.Save;

/// <summary>What waits for the player in the buildings of the tribe.</summary>
public sealed partial class LocalSave
{
    private Sequence? musicSign;

    private static uint Today => (uint)TimeAPI.GetDaily(0);

    /// <summary>Whether the player has been online for long enough, and has not signed in yet.</summary>
    public bool CanSignMusic => RunData.MusicData.LastDaily < Today && SecondsToMusic <= 0;

    /// <summary>Seconds that the player must still be here today before there is a story.</summary>
    public long SecondsToMusic => GameConfig.GetValue<int>(Tuning.SongMinutes) * 60L - base_lg.GetAllLoginTime();

    private long SinceHunt => TimeAPI.GetTime() - (long)GetBuildData(Building.HuntingGround).UpdateTime;

    /// <summary>Tells of the day's story as soon as the player has been online for long enough.</summary>
    public void SetMusicSignTimer()
    {
        musicSign?.Kill();
        musicSign = null;
        if (RunData.MusicData.LastDaily >= Today)
            return;
        if (CanSignMusic)
            TellMusicSign();
        else
            musicSign = Tweens.After(SecondsToMusic, TellMusicSign);
    }

    private void TellMusicSign()
    {
        RedChangeAction();
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    public bool GetBuildIsOpen(int type) => !IsUnOpenBuild(type) && GetBuildData(type).Level > 0;

    /// <summary>Hunts a day that cost nothing.</summary>
    public int GetShouLieFreeCount() => GameConfig.GetValue<int>(Tuning.FreeHunts) + GameConfig.GetPassPrivilege(30003);

    public bool NeedShowShouLieRed() => GetBuildIsOpen(Building.HuntingGround) && RunData.HuntingFreeTimes < GetShouLieFreeCount();

    public bool IsNeedShouLieTips(bool isPop) => GetBuildIsOpen(Building.HuntingGround) && SinceHunt > GameConfig.GetValue<int>(isPop ? 159 : 153);

    /// <summary>Seconds until the hunting ground is full.</summary>
    public int GetMaxBattleTime() => LocalModelManager.Instance.BuildList.Hunting?.ValueNum ?? -1;

    /// <summary>Seconds that the hunters have been out, as far as they count.</summary>
    public int GetHuntTime() => (int)Math.Clamp(SinceHunt, 0, Math.Max(0, GetMaxBattleTime()));

    public (int Experience, int Gold) GetHunted(int seconds) => HuntRules.Of(LocalModelManager.Instance, RunData, GetBuildData(Building.HuntingGround).Level, seconds);

    public bool IsShouLieRewardFull() => GetBuildIsOpen(Building.HuntingGround) && SinceHunt > GetMaxBattleTime();

    /// <summary>By how much the pass raises what buildings give.</summary>
    public float HaveTeQuanWelfare() => 1 + GameConfig.GetPassPrivilege(20000) / 10000f;

    /// <summary>The first story of a melody that the player has not read, or null.</summary>
    public God_Music.SignReward? GetNextMusicStory(int melody) => LocalModelManager.Instance.God_Music.GetBeanById(melody)?.SignRewardList
        .Find(sign => GetStoryFlag(sign) is >= 0 and var flag && !RunData.MusicData.StoriesList[flag]);

    /// <summary>Rewards of the temple of music that wait, or a story for today.</summary>
    /// <param name="except">A melody that does not count.</param>
    public bool HaveMusicRed(int except = -1)
    {
        var music = RunData.MusicData;
        return music.FinalRewardStatus == 1
            || LocalModelManager.Instance.God_Music.GetGodMusicDict().Values.Any(melody => melody.ID != except && HasReward(melody, music));
    }

    public bool HaveGodsPunishRed()
    {
        for (var i = 0; i <= byte.MaxValue; i++)
            if (RunData.SkillCanGodsRewardList[i] && !RunData.SkillGodsRewardList[i])
                return true;
        return false;
    }

    /// <summary>Anything on the page of the tribe that waits for the player.</summary>
    public bool HaveTribeFinshed() =>
        HaveTribeButtonRed() || IsHaveSaiJiBuildRed() || IsHaveBuLuoBuildRed() || NeedShowShouLieRed() || IsNeedShouLieTips(true) || IsShouLieRewardFull() || HaveNewEliteZhouMu()
            || GetBuildIsOpen(Building.MusicTemple) && HaveMusicRed()
        || GetBuildIsOpen(Building.Realm) && (RunData.IsSecretFreeTime() || HaveGodsPunishRed()) || GetBuildIsOpen(Building.TalentAltar) && IsTaneltCanUp()
        || GetBuildIsOpen(Building.Forge) && (IsGemCanCombine(0) || IcCanForge()) || GetBuildIsOpen(Building.HeroTower) && CanGetSeasonReward() || GetBuildIsOpen(Building.Workshop) && IsHaveArtizanBuildRed()
        || GetBuildIsOpen(Building.PetHouse) && HavePetRed() || RunData.BuildList.AsSpan().ToArray().Any(CanGoOn);

    /// <summary>A building whose next level is ready, or can be begun.</summary>
    private bool CanGoOn(BuildListInfo building)
    {
        if (building.Level >= LocalModelManager.Instance.BuildList.GetBuildMaxLevel(building.BuildType))
            return false;
        return building.LevelUpTime > 0 ? TimeAPI.GetTime() >= building.LevelUpTime
            : building.Level > 0 && BuildGoldEnough(building) && BuildCanLevelup(building);
    }

    private bool HasReward(God_Music melody, DGodMusic music)
    {
        if (music.MusicList[melody.ID] && !music.BigRewardList[melody.ID])
            return true;
        var stories = melody.SignRewardList.ConvertAll(GetStoryFlag);
        if (!music.MusicList[melody.ID] && stories.TrueForAll(flag => flag >= 0 && music.StoriesList[flag]))
            return true;
        var isCurrent = melody.ID == (music.ProcessID == -1 ? 1 : music.ProcessID);
        return stories.Exists(flag => flag >= 0 && music.StoriesList[flag] && !music.StoriesRewardList[flag])
            || isCurrent && stories.Exists(flag => flag >= 0 && !music.StoriesList[flag]) && CanSignMusic;
    }

    private int GetStoryFlag(God_Music.SignReward sign) => LocalModelManager.Instance.God_MusicStories.GetBeanById(sign.StoryID)?.Flag ?? -1;
}
