namespace Game.Ui;

/// <summary>A picture that covers the screen while something loads. It has nothing to decide.</summary>
[Window(WindowID.WindowID_Loading, Layer = WindowMediator.LayerType.eFrontMask, IsPop = false, Place = WindowPlace.OverAll)]
public sealed class LoadingModuleMediator() : WindowMediator("LoadingUIPanel")
{
    protected override void OnLanguageChange()
    {
    }
}
