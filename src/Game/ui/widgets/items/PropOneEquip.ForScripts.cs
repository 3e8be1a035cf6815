namespace Game.Ui;

public sealed partial class PropOneEquip
{
    /// <summary>Set unless the screen says that the player still has to get it.</summary>
    public bool bAlreadyGot { get; private set; } = true;

    public void SetAlreadyGet(bool value) => bAlreadyGot = value;

    public System.Numerics.Vector3 GetMiddlePosition() => Image_BG.Transform.Position;
}
