namespace Screens.Rewards;

/// <summary>A window that shows rewards one after the other, then all together. Derived windows decide what comes before that.</summary>
public abstract partial class RewardParade : MediatorCtrlBase
{
    public enum EState
    {
        eDoing = 0,
        eDone = 1,
    }

    private const float FirstLookDelaySeconds = 0.35f;

    [View] private BoxOpenGetCtrl mGetCtrl = null!;
    [View] private ButtonCtrl Button_Shadow = null!;
    [View] private TapToCloseCtrl mTapCloseCtrl = null!;
    [View] private SceneObject copyitems = null!;
    [View] private Label Text_Close = null!;

    private readonly List<DropData> rewards = [];
    private int currentIndex;

    [ForScripts]
    public EState mState { get; private set; }

    public override void OnLanguageChange() => Text_Close.Text = Text("好的");

    /// <summary>Shows the current reward after a moment, without its sound.</summary>
    public void OnScrollEnd() => mSequencePool.After(FirstLookDelaySeconds, ShowCurrent);

    /// <summary>Whether the window was given a list of rewards. If not, as a script may have opened it wrongly, that is reported.</summary>
    protected static bool CheckDrops(string window, List<DropData>? drops)
    {
        if (drops is null)
            SdkManager.CrashReport(window, "proxy.list is null.");
        return drops is not null;
    }

    protected override void OnInit()
    {
        copyitems.SetActive(false);
        Button_Shadow.onClick = static () => { };
    }

    /// <summary>Resets the window, and sets the rewards that it will show.</summary>
    protected void Begin(IEnumerable<DropData> drops)
    {
        rewards.Clear();
        rewards.AddRange(drops.Select(static drop => drop.type == PropType.eEquip ? new DropData(drop.type, drop.id, drop.count) : drop));
        foreach (var drop in rewards)
            drop.OnClose = OnRewardClosed;
        mTapCloseCtrl.SceneObject.SetActive(false);
        mGetCtrl.Show(false);
        currentIndex = 0;
        ChangeState(EState.eDoing);
        SoundManager.Instance?.PlayUI(Sounds.ChestBreath);
    }

    protected void PlayCurrent()
    {
        if (currentIndex >= rewards.Count)
        {
            PlayGet();
            return;
        }

        SoundManager.Instance?.PlayUI(Sounds.Reveal);
        ShowCurrent();
    }

    /// <summary>Shows all rewards together.</summary>
    protected virtual void PlayGet()
    {
        mGetCtrl.Show(true);
        mSequencePool.Add(mGetCtrl.Init(rewards).Call(() => ChangeState(EState.eDone)));
    }

    /// <summary>Shows or hides the buttons with which the player goes on once he has seen all rewards.</summary>
    protected abstract void ShowButtons(bool isShown);

    private void ShowCurrent()
    {
        if (currentIndex < rewards.Count)
            WindowUI.ShowWindow(WindowID.WindowID_BoxOpenOne, new BoxOpenOneProxy(rewards[currentIndex]));
    }

    /// <summary>Shows the next reward, but not at once: the window of the last one is still closing.</summary>
    private void OnRewardClosed()
    {
        currentIndex++;
        mSequencePool.After(0, PlayCurrent);
    }

    private void ChangeState(EState state)
    {
        mState = state;
        ShowButtons(state == EState.eDone);
    }
}
