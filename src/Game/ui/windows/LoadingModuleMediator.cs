namespace Game.Ui;

/// <summary>A picture that covers the screen while something is loaded.</summary>
[Window(WindowID.WindowID_Loading, Layer = WindowMediator.LayerType.eFrontMask, IsPop = false, Place = WindowPlace.OverAll)]
public sealed class LoadingModuleMediator() : WindowMediator("LoadingUIPanel")
{
    protected override void OnLanguageChange()
    {
    }
}
