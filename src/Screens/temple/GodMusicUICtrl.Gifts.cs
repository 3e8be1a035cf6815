using System.Numerics;
using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Temple;

/// <summary>The gifts for single notes, for whole melodies, and for the round of all melodies.</summary>
public sealed partial class GodMusicUICtrl
{
    private const int ChestEffect = 10008099, ClaimEffect = 10008098, GreatEffect = 10009026;

    [View] private SceneObject RewardParent = null!, RewardItemTran = null!, RewardParent2 = null!, FreeRewardTran = null!,
        VideoRewardTran = null!, VideoParent = null!, GreatRewardParent = null!, GreatRewardContent = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private Label TitleText = null!, DescText = null!, GetRewardText = null!, TitleText2 = null!, DescText2 = null!,
        RewardSelectText = null!, FreeRewardText2 = null!, VideoRewardBtnText = null!, RewardTagText = null!, SkipTipsText = null!;
    [View] private Label GreatRewardTitleTxt = null!, GreatRewardMailTitleTxt = null!,
        GreatRewardMailTxt = null!, GetGreatRewardTxt = null!;
    [View] private ButtonCtrl GetRewardBtn = null!, BigRewardBtn = null!, CloseRewardBtn2 = null!, FreeRewardBtn2 = null!,
        VideoRewardBtn = null!, GreatRewardBtn = null!, CloseGreatRewardBtn = null!, GetGreatRewardBtn = null!;
    [View] private SceneObject GetRewardTag = null!;
    [View] private MotionPlayer BigRewardTween = null!;
    [View] private RedNodeCtrl BigRewardRed = null!, GreatRewardRed = null!, GetGreatRewardBtnRed = null!;

    private RewardCells storyGifts = null!, freeGifts = null!, videoGifts = null!, greatGifts = null!;
    private Sheet storySheet = null!, chestSheet = null!, greatSheet = null!;
    private (long Count, Vector3 From) flyingTinder; // on its way from the chest to the purse
    private bool wasGreatRewardReady; // when the great reward was last shown

    private static List<LocalSave.RewardData> GreatReward => Tables.God_Music.GetFinalReward().Rewards();

    private static bool IsGreatRewardReady => Save.RunData.MusicData.FinalRewardStatus == DGodMusic.FinalRewardReady;

    /// <summary>Whether the player can look at the great reward, which is possible before he has earned it.</summary>
    private static bool CanEnterGreatReward => IsGreatRewardReady || Save.RunData.MusicData.FinalRewardStatus == DGodMusic.FinalRewardShown;

    private void InitGifts()
    {
        storyGifts = new(RewardItemTran, RewardCopyItem);
        freeGifts = new(FreeRewardTran, RewardCopyItem);
        videoGifts = new(VideoRewardTran, RewardCopyItem);
        greatGifts = new(GreatRewardContent, RewardCopyItem);
        storySheet = AddSheet(RewardParent, GetRewardBtn);
        chestSheet = AddSheet(RewardParent2, CloseRewardBtn2);
        greatSheet = AddSheet(GreatRewardParent, CloseGreatRewardBtn);
        chestSheet.Opened = static () => SoundManager.Instance?.PlayUI(Sounds.Open);
        greatSheet.Opened = static () => SoundManager.Instance?.PlayUI(Sounds.GreatSong);
        chestSheet.Closed = OnPlayOpenEffect;
        BigRewardBtn.onClick = GetBigReward;
        GreatRewardBtn.onClick = OpenGreatReward;
        FreeRewardBtn2.onClick = GetFreeBigReward;
        VideoRewardBtn.onClick = () =>
        {
            if (Save.base_lg.ViewVideoStart(VideoFor.Melody, melody.ID))
                AwaitGifts(melody.ChestGifts.Video, VideoRewardBtn);
        };
        GetGreatRewardBtn.onClick = OnClickReceiveGreatReward;
    }

    private void GetBigReward()
    {
        if (playedNotes is null)
            chestSheet.Open();
    }

    private void GetFreeBigReward()
    {
        AwaitGifts(melody.ChestGifts.Free, FreeRewardBtn2);
        Save.base_lg.Music_GetBigReward(melody.ID, isViewVideo: false);
    }

    private void OpenGreatReward()
    {
        if (CanEnterGreatReward)
            greatSheet.Open();
    }

    private void OnClickReceiveGreatReward()
    {
        AwaitGifts(GreatReward, GetGreatRewardBtn);
        Save.base_lg.Music_FinalReward();
    }

    private void WriteGifts()
    {
        GetRewardText.Text = Text("确定");
        TitleText2.Text = Text("乐神大奖");
        DescText2.Text = Text("乐神宝藏提示");
        RewardTagText.Text = Text("已领取");
        RewardSelectText.Text = Text("以下领取方式只能二选一");
        VideoRewardBtnText.Text = Text("选我");
        GreatRewardTitleTxt.Text = Text("乐神乐章：《四季》标题");
        GreatRewardMailTxt.Text = Text("乐神乐章：《四季》内容");
        GetGreatRewardTxt.Text = Text("收下");
        GreatRewardMailTitleTxt.Text = Text("邮件内容");
    }

    /// <summary>Shows what the melody's chest holds, and whether it can be opened.</summary>
    private void InitBigReward()
    {
        var (free, video) = melody.ChestGifts;
        var isOpen = melody is { IsSolved: true, IsOpened: false };
        var (videosLeft, dailyLimit) = Save.Videos.DailyCounts(VideoFor.Melody);
        var hasVideo = video.Count > 0 && dailyLimit > 0;
        BigRewardRed.ShowWarning(isOpen);
        GetRewardTag.SetActive(melody.IsOpened);
        BigRewardTween.Enabled = isOpen;
        freeGifts.Show(free, melody.IsOpened);
        videoGifts.Show(video, melody.IsOpened);
        VideoParent.SetActive(hasVideo);
        RewardSelectText.SceneObject.SetActive(hasVideo);
        FreeRewardText2.Text = Text(hasVideo ? "选我" : "收下");
        FreeRewardBtn2.SetEnable(isOpen);
        VideoRewardBtn.SetEnable(isOpen && videosLeft > 0);
        SkipTipsText.Text = hasVideo ? Save.Videos.SkipText() : "";
        lights.Show(ChestEffect, BigRewardBtn.Transform, isOpen);
        lights.Show(ClaimEffect, FreeRewardBtn2.Transform, isOpen);
    }

    /// <summary>Shows the great reward for a round of all melodies. After its claim, the player is told that a new round begins.</summary>
    private void InitGreatReward()
    {
        var isNewRound = wasGreatRewardReady && !IsGreatRewardReady;
        wasGreatRewardReady = IsGreatRewardReady;
        greatGifts.Show(GreatReward);
        GetGreatRewardBtn.SetEnable(IsGreatRewardReady);
        GreatRewardRed.ShowWarning(IsGreatRewardReady);
        GetGreatRewardBtnRed.ShowWarning(IsGreatRewardReady);
        lights.Show(GreatEffect, GreatRewardBtn.Transform, IsGreatRewardReady);
        if (!isNewRound || !greatSheet.IsOpen)
            return;
        greatSheet.Close();
        TipsUIManager.Instance.ShowByTID("乐神重置提示");
    }

    /// <summary>Tells the story of a known note. If its gift was not taken yet, the player gets it when he closes the story.</summary>
    private void OnOpenRewardPart(int index)
    {
        var note = melody.Notes[index];
        SoundManager.Instance?.PlayUI(Sounds.StoryGift);
        TitleText.Text = Text($"乐神故事名称_{note.StoryID}");
        DescText.Text = Text($"乐神故事内容_{note.StoryID}");
        storyGifts.Show(melody.GiftOf(index), Melody.IsGiftTaken(note));
        storySheet.Closed = () =>
        {
            if (Melody.IsKnown(note) && !Melody.IsGiftTaken(note))
                TakeGift(index);
            OnPlayOpenEffect();
        };
        storySheet.Open();
    }

    private void TakeGift(int index)
    {
        Save.Purse.AwaitRewards(melody.GiftOf(index), RewardItemTran.Transform.Position);
        Save.base_lg.Music_GetReward(melody.ID, melody.Notes[index].StoryID);
    }

    /// <summary>Lets gifts fly from a button to the purse once the server has given them.</summary>
    private void AwaitGifts(List<LocalSave.RewardData> gifts, ButtonCtrl button)
    {
        var from = button.Transform.Position;
        Save.Purse.AwaitRewards(gifts, from);
        flyingTinder = (gifts.Find(static gift => gift is { type: 0, id: Fuel.Tinder })?.count ?? 0, from);
        SoundManager.Instance?.PlayUI(Sounds.ClaimSong);
    }
}
