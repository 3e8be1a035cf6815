namespace Game.Ui;

/// <summary>A picture that covers the screen while something loads. It has nothing to decide.</summary>
public sealed class LoadingModuleMediator() : WindowMediator("LoadingUIPanel")
{
    protected override void OnLanguageChange()
    {
    }
}
