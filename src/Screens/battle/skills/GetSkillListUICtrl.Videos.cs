namespace Screens.Battle;

/// <summary>Offers other skills for a video, once in a run.</summary>
public partial class GetSkillListUICtrl
{
    private const int RefreshEffect = 10008259;
    private const float HeightWithVideo = 805.5f, HeightWithoutVideo = 730.8f;

    [View] private Image BgImg = null!;
    [View] private ButtonCtrl RefrshAdvBtn = null!;
    [View] private Label AdvBtnText = null!, RefrshNumText = null!, SkipTipsText = null!;

    private readonly EffectLoader refreshEffect = new();

    /// <summary>How many videos for other skills are left today; 0 when this run has already had one.</summary>
    private static int CountVideosLeft() =>
        Save.SeasonRuns.HasVideoSkills && Save.BattleIn?.IsRefrshSkill != true ? Save.Videos.DailyCounts(VideoFor.Skills).Left : 0;

    private void ShowVideo(int videosLeft)
    {
        var isShown = videosLeft > 0;
        RefrshAdvBtn.SceneObject.SetActive(isShown);
        SkipTipsText.Text = isShown ? Save.Videos.SkipText() : "";
        RefrshNumText.Text = isShown ? Text("今日剩余次数%s1，本局剩余次数%s2", videosLeft, 1) : "";
        BgImg.Rect.Size = BgImg.Rect.Size with { Y = isShown ? HeightWithVideo : HeightWithoutVideo };
    }

    private void OnClickVideo()
    {
        if (hasOffers && CountVideosLeft() > 0)
            Save.base_lg.ViewVideoStart(VideoFor.Skills, -1);
    }

    private void OnVideo()
    {
        if (Save.BattleIn is { } run)
        {
            run.IsRefrshSkill = true;
            run.Refresh();
        }

        // A player who chose a skill before the answer came cannot choose again.
        if (Save.IsCanLearnSkill)
            ReplaceOffers();
    }

    /// <summary>Replaces the skills on offer by others.</summary>
    private void ReplaceOffers()
    {
        refreshEffect.PlayUIEffect(RefreshEffect, mEffectTran.Transform);
        mSequencePool.Get().Wait(2).Call(refreshEffect.StopLoad);
        for (var i = 0; i < SkillItemList.Count; i++)
            Hero?.RefusedSkills.Add(Save.OfferedSkills.SkillAt(giver, i));
        Save.OfferedSkills.ForgetSkills();
        Save.OfferedSkills.ForgetGods();
        InitUI(isRefresh: true);
        Hero?.RefusedSkills.Clear();
        IgnoreTapsOfBefore();
    }
}
