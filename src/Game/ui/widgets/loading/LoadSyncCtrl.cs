namespace Game.Ui;

/// <summary>Brings one template in and is gone. Whoever asked can drop it; an answer that is on its way comes all the same.</summary>
public sealed partial class LoadSyncCtrl : Component
{
}
