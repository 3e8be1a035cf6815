namespace Screens.Battle;

/// <summary>Once in a run other skills come for a video.</summary>
public partial class GetSkillListUICtrl
{
    private const int Refresh = 10008259;
    private const float HeightWithVideo = 805.5f, Height = 730.8f;

    [View] private Image BgImg = null!;
    [View] private ButtonCtrl RefrshAdvBtn = null!;
    [View] private Label AdvBtnText = null!, RefrshNumText = null!, SkipTipsText = null!;

    private readonly EffectLoader refresh = new();

    /// <summary>How many videos for other skills are left today; 0 also when this run has had its one.</summary>
    private static int IsCanAdvRefreshCount() =>
        Save.SeasonRuns.HasVideoSkills && Save.BattleIn?.IsRefrshSkill != true ? Save.Videos.LeftOf(VideoFor.Skills).Left : 0;

    private void ShowVideo(int left)
    {
        var shown = left > 0;
        RefrshAdvBtn.SceneObject.SetActive(shown);
        SkipTipsText.Text = shown ? Save.Videos.SkipText() : "";
        RefrshNumText.Text = shown ? Text("今日剩余次数%s1，本局剩余次数%s2", left, 1) : "";
        BgImg.Rect.Size = BgImg.Rect.Size with { Y = shown ? HeightWithVideo : Height };
    }

    private void OnClickVideo()
    {
        if (isHaveSkill && IsCanAdvRefreshCount() > 0)
            Save.base_lg.ViewVideoStart(VideoFor.Skills, -1);
    }

    private void OnVideo()
    {
        if (Save.BattleIn is { } run)
        {
            run.IsRefrshSkill = true;
            run.Refresh();
        }

        // A player who has chosen before the answer came does not choose again.
        if (Save.IsCanLearnSkill)
            PlayRefreshSkill();
    }

    /// <summary>Offers other skills in place of these.</summary>
    private void PlayRefreshSkill()
    {
        refresh.PlayUIEffect(Refresh, mEffectTran.Transform);
        mSequencePool.Get().Wait(2).Call(refresh.StopLoad);
        Save.OfferedSkills.ForgetSkills();
        Save.OfferedSkills.ForgetGods();
        InitUI(isRefresh: true);
    }
}
