namespace Screens.Equipment;

public sealed partial class ForgeItemctrl
{
    public void ClearRed()
    {
        mRedNode.SetType(RedNodeType.eInvalid);
        mRedNode.Value = 0;
    }

    /// <summary>The cell itself stays for the next time.</summary>
    public void onClose()
    {
        RemoveTime();
        ClearRed();
    }
}
