/*
 * Reads and writes the arrays of values kept for each slot, which go by slot number and not by
 * item. The int values pass through two shared helpers that check the range.
 */
namespace ClientLogic.Data;

/// <summary>The values that belong to the slots. Outside the box they are 0, and setting them does nothing.</summary>
public partial class DItemBox
{
    public int GetExp(int slot) => ValueAt(exp, slot);

    public int GetLevel(int slot) => ValueAt(level, slot);

    public int GetStar(int slot) => ValueAt(star, slot);

    public void SetExp(int slot, int value) => SetValue(exp, slot, value);

    public void SetLevel(int slot, int value) => SetValue(level, slot, value);

    public void SetStar(int slot, int value) => SetValue(star, slot, value);

    public void SetStage(int slot, int value) => SetValue(stage, slot, value);

    public void SetValidTime(uint slot, uint setTime)
    {
        // uint.MaxValue, which Add returns for a full box, fails this test.
        if (slot < validTime.Length)
            validTime[slot] = setTime;
    }

    /// <summary>
    /// The cast makes -1 into 4294967295, so one comparison rejects both ends.
    /// </summary>
    private static int ValueAt(int[] values, int index) => (uint)index < (uint)values.Length ? values[index] : 0;

    private static void SetValue(int[] values, int index, int value)
    {
        if ((uint)index < (uint)values.Length)
            values[index] = value;
    }
}
