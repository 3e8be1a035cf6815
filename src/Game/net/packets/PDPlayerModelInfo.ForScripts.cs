/*
 * Builds and applies partial updates of a player's identity, with UpdateFlag naming the fields
 * that count; both CreateUpdateFlag overloads start from cleared flags.
 */
namespace ClientLogic.NetPacket;

public sealed partial class PDPlayerModelInfo
{
    public static PDPlayerModelInfo Default() => new();

    public bool IsValid() => ValueHelper.IS_VALID(CharGUID);

    public void CreateUpdateFlag() => CreateUpdateFlag(Default());

    /// <summary>Flags the character and what differs from the other record.</summary>
    public void CreateUpdateFlag(PDPlayerModelInfo _default)
    {
        UpdateFlag.CleanUp();
        TakeStep(DeltaStep.Mark, _default);
        UpdateFlag[0] = true;
    }

    public void CopyChanged(PDPlayerModelInfo source)
    {
        // The flags must arrive first, as they select what is copied.
        UpdateFlag.CopyFrom(source.UpdateFlag);
        TakeStep(DeltaStep.Copy, source);
    }
}
