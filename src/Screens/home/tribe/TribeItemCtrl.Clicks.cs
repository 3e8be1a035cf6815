using Game.App;
using Screens.Tribe;

namespace Screens.Home;

/// <summary>A touch on a building leads into it, or says when it opens.</summary>
public sealed partial class TribeItemCtrl
{
    private const float TipSeconds = 3, IntroductionSeconds = 5, TipGrowSeconds = 0.2f;

    /// <summary>How long the tip waits, while the news that the building is finished covers the middle of the screen.</summary>
    private const float IntroductionDelaySeconds = 1.8f;

    /// <summary>The greatest distance of a tip from the middle. Farther out it would leave the page.</summary>
    private const float MaxTipX = 200;

    /// <summary>The greatest distance between the middle of a tip and its tail, which points to the building.</summary>
    private const float TailRange = 110;

    /// <summary>How high a tip lies: over the roof, or upon the button that some buildings have there.</summary>
    private const float TipYOverRoof = 108, TipYOnButton = 66;

    [View] private RectTransform tipsParent = null!, tipsTail = null!;
    [View] private Label tipsText = null!;

    /// <summary>Buildings that a tip introduces, since no window opens when they are finished.</summary>
    private static readonly int[] introducedByTip =
    [
        Building.ChiefsHut, Building.CampFire, Building.LumberMill, Building.Quarry, Building.MusicTemple,
    ];

    private Sequence? tipSteps;
    private int toldUntil; // when the works end of which the building has spoken

    /// <summary>Whether the building is finished, but the tip that introduces it was not shown yet.</summary>
    public bool NeedsIntroduction { get; private set; }

    /// <summary>When its next level is ready; 0 when nobody works at it.</summary>
    public int EndOfWorks => building.LevelUpTime;

    /// <summary>Whether a tip of this building is shown.</summary>
    public bool HasTip => tipsParent.SceneObject.ActiveSelf;

    /// <summary>What the tip covers: nothing before it grows.</summary>
    public Rect TipArea => tipsParent.ScreenRect;

    /// <summary>Asks whether to have the work done at once.</summary>
    public void QuickComplete()
    {
        if (hurriedBuildings.Contains(mBuildType))
            Save.SetQuickComplete(mBuildType, true);
        EndCurrentGuide();
        TribeBuildInfoUICtrl.AskToHurry(mBuildType);
    }

    public void HideTip()
    {
        tipSteps?.Kill();
        tipsParent.SceneObject.SetActive(false);
        mainCtrl.KeepSignsApart();
    }

    public void ShowIntroduction()
    {
        NeedsIntroduction = false;
        ShowTip(Text($"部落{mBuildType}_说明"), IntroductionSeconds, IntroductionDelaySeconds);
    }

    /// <summary>
    /// Once the player has begun all that he can, says what gets ready until he comes back. A house that is soon done would seem to speak of
    /// others.
    /// </summary>
    public void TellWhatComes()
    {
        var canBuildMore = Save.RunData.BuildList.AsSpan().ToArray().Any(Save.Village.IsNextLevelDue);
        var isSoonDone = EndOfWorks < (long)TimeAPI.GetTime() + Arrivals.LeastSeconds;
        if (EndOfWorks <= toldUntil || isSoonDone || canBuildMore || Save.Arrivals.Sentence is not { Length: > 0 } news)
            return;
        toldUntil = EndOfWorks;
        ShowTip(news, IntroductionSeconds);
    }

    private void Click()
    {
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        if (!canBeBuilt)
            ExplainLock();
        else
            EnterBuilding();
    }

    private void EnterBuilding()
    {
        if (!GetItemUnLock())
        {
            if (!buildingsWithoutLevel.Contains(mBuildType) && !Save.IsGuideNow)
                AskToBegin();
            return;
        }

        switch (mBuildType)
        {
            case Building.Lookout when DefenceEdition.Now is { IsOpen: true }:
                WindowUI.ShowWindow(WindowID.WindowID_BuLuoUI);
                break;
            case Building.Lookout:
                TipsUIManager.Instance.Show(DefenceText()); // no attack on the tribe for now
                break;
            case Building.Workshop:
                WindowUI.ShowWindow(WindowID.WindowID_DaGongJiang);
                break;
            case Building.Realm:
                WindowUI.ShowWindow(WindowID.WindowID_GodsPlace);
                break;
            case Building.MusicTemple:
                WindowUI.ShowWindow(WindowID.WindowID_GodMusicPanel);
                break;
            case Building.SeasonSquare:
                OpenSeason();
                break;
            default:
                OpenBuildingWindow(tab: -1);
                break;
        }
    }

    private void OpenBuildingWindow(int tab)
    {
        EndCurrentGuide();
        var building = mBuildType;
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new()
        {
            mBuildType = building,
            mTabIndex = tab,
            callback = () => Notice.Send(NotifyConst.Update_Guide_Tribe, building),
        }));
    }

    private void AskToBegin() => WindowUI.ShowWindow(WindowID.WindowID_TribeBuildInfo,
        new TribeBuildWindowProxy(new() { mBuildType = mBuildType, mShowType = TribeBuildInfoUICtrl.AsksToBegin }));

    /// <summary>Tells why the building is locked: in a window about its feature if there is one, else in a tip.</summary>
    private void ExplainLock()
    {
        if (tipSteps?.IsAlive == true)
            return;
        if (!Save.IsGuideNow && Save.FirstSteps.FeatureOf(mBuildType) is { } feature)
        {
            mainCtrl.OpenNewFunction(feature.ID, showTips: false);
            return;
        }

        ShowTip(LockReason(mBuildType), TipSeconds);
    }

    /// <summary>Says why a building doesn't stand yet: the hero's level, or nobody has built it.</summary>
    internal static string LockReason(int building)
    {
        if (building == Building.SecretCave)
            return Text("建筑暂未开放，请耐心等待");
        var name = Text($"Tribe_{building}");
        var row = Save.Village.RowOf(building, level: 0);
        if (Save.Village.CanBuild(row))
            return Text("建筑未解锁", name);
        string[] words = [name, Text("将在角色等级达到"), row.PlayerLevel.ToString(), Text("级时解锁建造")];
        if (Texts.IsNeedRightToLeft)
            Array.Reverse(words);
        return string.Join(Texts.WordGap, words);
    }

    private void ShowTip(string words, float seconds, float delay = 0)
    {
        tipsText.Text = words;
        mainCtrl.HideTips();
        tipsParent.SceneObject.SetActive(true);
        var hasButton = CangKuBtn.SceneObject.ActiveSelf || SignBtn.SceneObject.ActiveSelf;
        var height = Transform.Position.Y + (hasButton ? TipYOnButton : TipYOverRoof);
        tipsParent.Position = tipsParent.Position with
        {
            X = Math.Clamp(Transform.Position.X, -MaxTipX, MaxTipX),
            Y = MathF.Min(height, mainCtrl.FreeHeight - tipsParent.Size.Y), // higher up the buttons would hide it
        };
        tipsTail.AnchoredPosition = tipsTail.AnchoredPosition with
        {
            X = Math.Clamp(Transform.Position.X - tipsParent.Position.X, -TailRange, TailRange),
        };
        tipsParent.LocalScale = new(0, 0, 1);
        tipSteps = Tweens.New().InRealTime()
            .Wait(delay)
            .Change(TipGrowSeconds, GrowTip, Ease.InOutQuad)
            .Wait(seconds)
            .Call(() =>
            {
                HideTip();
                mainCtrl.ShowNextIntroduction();
            });
    }

    private void GrowTip(float progress)
    {
        tipsParent.LocalScale = new(progress, progress, 1);
        mainCtrl.KeepSignsApart();
    }
}
