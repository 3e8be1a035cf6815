using Mvc.Patterns;

namespace Screens.Rewards;

/// <summary>Things one after the other, then all together.</summary>
public sealed partial class RewardShowUICtrl : MediatorCtrlBase
{
    private const int OpenSound = 1000009, OneSound = 1000011, BeginSound = 1000012;

    public enum EState
    {
        eDoing = 0,
        eDone = 1,
    }

    [View] private BoxOpenGetCtrl mGetCtrl = null!;
    [View] private ButtonCtrl mButtonClose = null!, Button_Shadow = null!;
    [View] private TapToCloseCtrl mTapCloseCtrl = null!;
    [View] private SceneObject copyitems = null!;
    [View] private Label Text_Close = null!;

    private readonly List<DropData> mEquipTransfer = [];
    private int currentIndex;

    public EState mState { get; private set; }

    public override void OnLanguageChange() => Text_Close.Text = Text("好的");

    /// <summary>Shows the thing at hand once more, without its sound.</summary>
    public void OnScrollEnd() => mSequencePool.After(0.35f, ShowOne);

    protected override void OnInit()
    {
        copyitems.SetActive(false);
        Button_Shadow.onClick = static () => { };
        mButtonClose.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_RewardShow);
    }

    protected override void OnOpen()
    {
        var proxy = Facade.Instance.RetrieveProxy(RewardShowProxy.NAME);
        if (proxy?.Data is not RewardShowProxy.Transfer { list: { } list })
        {
            SdkManager.CrashReport(nameof(RewardShowUICtrl), proxy is null ? "proxy is null" : proxy.Data is null ? "proxy.Data is null"
                : proxy.Data is RewardShowProxy.Transfer ? "proxy.list is null." : "proxy is not a RewardShowProxy.Transfer.");
            return;
        }

        mEquipTransfer.Clear();
        mEquipTransfer.AddRange(list.Select(static drop => drop.type == PropType.eEquip ? new DropData(drop.type, drop.id, drop.count) : drop));
        foreach (var drop in mEquipTransfer)
            drop.OnClose = OnOneUIClose;
        InitUI();
    }

    private void InitUI()
    {
        mTapCloseCtrl.SceneObject.SetActive(false);
        ChangeState(EState.eDoing);
        mGetCtrl.Show(false);
        currentIndex = 0;
        SoundManager.Instance?.PlayUI(OpenSound);
        mSequencePool.After(0.2f, () =>
        {
            SoundManager.Instance?.PlayUI(BeginSound);
            PlayCurrent();
        });
    }

    private void PlayCurrent()
    {
        if (currentIndex >= mEquipTransfer.Count)
        {
            PlayGet();
            return;
        }

        SoundManager.Instance?.PlayUI(OneSound);
        ShowOne();
    }

    private void ShowOne()
    {
        if (currentIndex < mEquipTransfer.Count)
            WindowUI.ShowWindow(WindowID.WindowID_BoxOpenOne, new BoxOpenOneProxy(mEquipTransfer[currentIndex]));
    }

    /// <summary>The window of one thing is just closing: the next one opens when it is gone.</summary>
    private void OnOneUIClose()
    {
        currentIndex++;
        mSequencePool.After(0, PlayCurrent);
    }

    private void PlayGet()
    {
        mGetCtrl.Show(true);
        mSequencePool.Add(mGetCtrl.Init(mEquipTransfer).Call(() => ChangeState(EState.eDone)));
    }

    private void ChangeState(EState state)
    {
        mState = state;
        mButtonClose.Transform.Parent!.SceneObject.SetActive(state == EState.eDone);
    }
}
