using Engine.Models;

namespace Screens.Battle;

/// <summary>A bar at the top of the screen that is shown during some fights.</summary>
public abstract partial class BattleTopBar : Component
{
    private const int RimWidth = 3;

    [View] protected SceneObject child = null!, BG = null!;
    [View] protected RectTransform BossHP_FG = null!, BossHP_FGReduce = null!, BossHP_FGReduce1 = null!;
    [View] protected SceneObject Ani_Boss = null!;

    private readonly BattleUIBossHPCtrl bossBar = new();
    private bool isInit, isShown = true;

    /// <summary>The width of a full bar, without the rim around it.</summary>
    private float BossHPWidth => ((RectTransform)child.Transform).Size.X - 2 * RimWidth;

    [ForScripts]
    public bool IsShow() => isShown;

    public void Show(bool isShown)
    {
        if (isShown == this.isShown)
            return;
        this.isShown = isShown;
        child.SetActive(isShown);
        if (isShown)
            Ani_Boss.GetComponent<ClipPlayer>()?.Play("BossHPShow");
        OnShow(isShown);
    }

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        bossBar.Init(BossHP_FGReduce1, BossHP_FGReduce);
    }

    public virtual void DeInit()
    {
        isInit = false;
        bossBar.DeInit();
    }

    protected virtual void OnShow(bool isShown)
    {
    }

    protected void SetFill(float share)
    {
        Init();
        var width = BossHPWidth * share;
        BossHP_FG.Size = BossHP_FG.Size with { X = width };
        bossBar.Reduce(width);
    }
}
