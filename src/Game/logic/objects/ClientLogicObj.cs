namespace ClientLogic.Logic;

/// <summary>An object that lives and moves.</summary>
public abstract class ClientLogicObj : ClientObj
{
    private uint target = uint.MaxValue;

    /// <summary>The object that it has locked.</summary>
    public uint GetMainTargetID() => target;

    public void SetMainTargetID(uint obj_id) => target = obj_id;

    public virtual int GetAITemplateID() => -1;

    public virtual int GetAIInstanceID() => -1;

    public override void CleanUp()
    {
        base.CleanUp();
        target = uint.MaxValue;
    }
}
