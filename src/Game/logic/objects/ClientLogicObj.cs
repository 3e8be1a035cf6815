namespace ClientLogic.Logic;

/// <summary>An object that lives and moves.</summary>
public abstract partial class ClientLogicObj : ClientObj
{
    private uint target = uint.MaxValue;

    public void SetMainTargetID(uint objID) => target = objID;

    public override void CleanUp()
    {
        base.CleanUp();
        target = uint.MaxValue;
    }
}
