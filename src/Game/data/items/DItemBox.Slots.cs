namespace ClientLogic.Data;

/// <summary>The values that belong to the slots. Outside the box they are 0, and setting them does nothing.</summary>
public partial class DItemBox
{
    public int GetExp(int boxIdx) => Value(exp, boxIdx);

    public int GetLevel(int boxIdx) => Value(level, boxIdx);

    public int GetStar(int boxIdx) => Value(star, boxIdx);

    public void SetExp(int boxIdx, int value) => SetValue(exp, boxIdx, value);

    public void SetLevel(int boxIdx, int value) => SetValue(level, boxIdx, value);

    public void SetStar(int boxIdx, int value) => SetValue(star, boxIdx, value);

    public void SetStage(int boxIdx, int value) => SetValue(stage, boxIdx, value);

    public void SetValidTime(uint boxIdx, uint setTime)
    {
        if (boxIdx < validTime.Length)
            validTime[boxIdx] = setTime;
    }

    private static int Value(int[] values, int index) => (uint)index < (uint)values.Length ? values[index] : 0;

    private static void SetValue(int[] values, int index, int value)
    {
        if ((uint)index < (uint)values.Length)
            values[index] = value;
    }
}
