namespace Screens.Equipment;

/// <summary>The player chooses how many chests to open at a time.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const int MostAtOnce = 99;

    [View] private SceneObject InputNumParent = null!;
    [View] private InputField mInputField = null!;
    [View] private ButtonCtrl InputAddBtn = null!, InputReduceBtn = null!;
    [View] private Slider InputSlider = null!;

    /// <summary>How many chests the player can open at once.</summary>
    private int Cap => Math.Clamp(Save.GetPropByID(EquipData?.EquipID ?? 0)?.Count ?? 1, 1, MostAtOnce);

    public int GetInputNum() => int.TryParse(mInputField.Text, out var number) ? number : 1;

    public void SetInputNum(int number)
    {
        mInputField.Text = number.ToString();
        InputReduceBtn.SetEnable(number > 1);
        InputAddBtn.SetEnable(number < Cap);
        InputSlider.Max = Cap;
        InputSlider.Value = number;
    }

    private void InitAmount()
    {
        InputSlider.Min = 0;
        InputSlider.WholeNumbers = true;
        InputAddBtn.onClick = () => SetInputNum(Math.Min(GetInputNum() + 1, Cap));
        InputReduceBtn.onClick = () => SetInputNum(Math.Max(GetInputNum() - 1, 1));
        InputSlider.ValueChanged = value => SetInputNum(Math.Max(1, (int)value));
        mInputField.ValueChanged = _ => SetInputNum(Math.Clamp(GetInputNum(), 1, Cap));
    }

    private void ShowAmount() => InputNumParent.SetActive(Kind == EquipType.eRewardBox && IsOwn && !IsSwap && Cap > 1);
}
