namespace ClientLogic.Data;

/// <summary>The values that belong to the slots. Outside the box they are 0, and setting them does nothing.</summary>
public partial class DItemBox
{
    public int GetExp(int box_idx) => Value(exp, box_idx);

    public int GetLevel(int box_idx) => Value(level, box_idx);

    public int GetStar(int box_idx) => Value(star, box_idx);

    public void SetExp(int box_idx, int value) => SetValue(exp, box_idx, value);

    public void SetLevel(int box_idx, int value) => SetValue(level, box_idx, value);

    public void SetStar(int box_idx, int value) => SetValue(star, box_idx, value);

    public void SetStage(int box_idx, int value) => SetValue(stage, box_idx, value);

    public void SetValidTime(uint box_idx, uint set_time)
    {
        if (box_idx < validTime.Length)
            validTime[box_idx] = set_time;
    }

    private static int Value(int[] values, int index) => (uint)index < (uint)values.Length ? values[index] : 0;

    private static void SetValue(int[] values, int index, int value)
    {
        if ((uint)index < (uint)values.Length)
            values[index] = value;
    }
}
