namespace ClientLogic.Logic;

/// <summary>An object that lives and moves.</summary>
public abstract partial class ClientLogicObj : ClientObj
{
    private uint targetID = uint.MaxValue;

    public void SetMainTargetID(uint objID) => targetID = objID;

    public override void CleanUp()
    {
        base.CleanUp();
        targetID = uint.MaxValue;
    }
}
