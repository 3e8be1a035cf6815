namespace ClientLogic.Logic;

public abstract partial class ClientLogicObj
{
    /// <summary>The object that it has locked.</summary>
    public uint GetMainTargetID() => target;

    public virtual int GetAITemplateID() => -1;

    public virtual int GetAIInstanceID() => -1;
}
