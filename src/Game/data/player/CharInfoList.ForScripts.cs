/*
 * Judges the list by ValidNum alone; CleanUp leaves the entries in Chars as they are.
 */
namespace ClientLogic.Data;

public sealed partial class CharInfoList
{
    public void CleanUp() => ValidNum = 0;

    public bool IsEmpty() => ValidNum == 0;

    public bool IsValid() => ValidNum != 0;
}
