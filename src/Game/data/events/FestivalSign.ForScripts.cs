/*
 * Reads and sets the calendar's 32 flags singly, or resets the record.
 */
namespace ClientLogic.Data;

public sealed partial class FestivalSign
{
    public void SetFlag(int idx, bool value) => FlagList[idx] = value;

    public bool GetFlag(int idx) => FlagList[idx];

    public void OnReset() => CleanUp();
}
