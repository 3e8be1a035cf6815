namespace ClientLogic.Logic;

public abstract partial class ClientLogicObj
{
    /// <summary>The object that it has locked.</summary>
    public uint GetMainTargetID() => targetID;

    public virtual int GetAITemplateID() => -1;

    public virtual int GetAIInstanceID() => -1;
}
