using Engine.Ui;

namespace Game.Ui;

/// <summary>Covers the screen, so that nothing can be touched. It can also show that the game is busy.</summary>
[Window(WindowID.WindowID_Mask, Layer = WindowMediator.LayerType.eFrontMask,
    IsPop = false, State = WindowState.Anywhere, Place = WindowPlace.OverAll)]
public sealed class MaskModuleMediator() : WindowMediator("MaskUIPanel")
{
    /// <summary>False, so that the back key still closes the window below, which the player can see.</summary>
    protected override bool BlocksBackKey => false;

    protected override void OnRegisterEvery()
    {
        var isBusy = Game.Save.LocalSave.Instance.IsShowRotate;
        if (ComponentView?.Find("mask")?.GetComponent<Image>() is { } mask)
        {
            mask.Color = Color.Black.WithAlpha(isBusy ? 120 / 255f : 0);
            mask.SceneObject.GetOrAddComponent<MotionPlayer>().Play("BusyIn"); // most waits are over before anybody notices them
        }

        ComponentView?.Find("mask/Rotating")?.SetActive(isBusy);
    }

    protected override void OnLanguageChange()
    {
    }
}
