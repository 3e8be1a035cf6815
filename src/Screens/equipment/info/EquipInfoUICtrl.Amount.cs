namespace Screens.Equipment;

/// <summary>Lets the player choose how many chests to open at once.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const int MaxAtOnce = 99;

    [View] private SceneObject InputNumParent = null!;
    [View] private InputField mInputField = null!;
    [View] private ButtonCtrl InputAddBtn = null!, InputReduceBtn = null!;
    [View] private Slider InputSlider = null!;

    /// <summary>How many chests the player can open at once.</summary>
    private int MaxAmount => Math.Clamp(Save.GetPropByID(EquipData?.EquipID ?? 0)?.Count ?? 1, 1, MaxAtOnce);

    public int GetInputNum() => int.TryParse(mInputField.Text, out var number) ? number : 1;

    public void SetInputNum(int number)
    {
        mInputField.Text = number.ToString();
        InputReduceBtn.SetEnable(number > 1);
        InputAddBtn.SetEnable(number < MaxAmount);
        InputSlider.Max = MaxAmount;
        InputSlider.Value = number;
    }

    private void InitAmount()
    {
        InputSlider.Min = 0;
        InputSlider.UsesWholeNumbers = true;
        InputAddBtn.onClick = () => SetInputNum(Math.Min(GetInputNum() + 1, MaxAmount));
        InputReduceBtn.onClick = () => SetInputNum(Math.Max(GetInputNum() - 1, 1));
        InputSlider.ValueChanged = value => SetInputNum(Math.Max(1, (int)value));
        mInputField.ValueChanged = _ => SetInputNum(Math.Clamp(GetInputNum(), 1, MaxAmount));
    }

    private void ShowAmount() => InputNumParent.SetActive(Kind == EquipType.eRewardBox && IsOwn && !IsMoveBetweenBoxes && MaxAmount > 1);
}
