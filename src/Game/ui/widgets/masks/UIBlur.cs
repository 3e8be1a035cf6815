/*
 * Runs the blur of the Image on the same object from startBlur to endBlur whenever the component
 * is enabled, and stops the change when it is disabled.
 */
using Engine.Ui;

namespace Game.Ui;

/// <summary>Blurs a picture each time it appears.</summary>
public sealed partial class UIBlur : Component
{
    [View] public float startBlur;
    [View] public float endBlur = 4;
    [View] public float blurTime = 0.12f;

    private Sequence? change;

    protected override void OnEnable()
    {
        if (SceneObject.GetComponent<Image>() is not { } image)
            return;
        change?.Kill();
        image.Blur = startBlur;
        // With the values above, the blur is 2 after 0.06 seconds.
        change = Tweens.New().Change(blurTime, progress => image.Blur = float.Lerp(startBlur, endBlur, progress), Ease.Linear);
    }

    protected override void OnDisable() => change?.Kill();
}
