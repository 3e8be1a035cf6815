namespace Screens.Rewards;

/// <summary>The chest of the opening, and the reel that may run before it.</summary>
public sealed partial class BoxOpenBoxCtrl : Component
{
    [View] private BoxOpenBoxAniCtrl mAniCtrl = null!;
    [View] private BoxOpenScrollCtrl mScrollCtrl = null!;

    public BoxOpenBoxAniCtrl Ani => mAniCtrl;

    public BoxOpenScrollCtrl Scroll => mScrollCtrl;

    /// <summary>Prepares the chest and the reel at once.</summary>
    [ForScripts]
    public void Init()
    {
        mAniCtrl.Init();
        mScrollCtrl.Init();
    }

    public Sequence PlayScrollShow(bool isShown)
    {
        mScrollCtrl.SceneObject.SetActive(isShown);
        Growing.Shrink(mScrollCtrl.Transform);
        return isShown ? Tweens.New().EndWith(mScrollCtrl).Grow(mScrollCtrl.Transform) : Tweens.New();
    }
}
