namespace Screens.Equipment;

/// <summary>Lets the player choose how many equal things to use up at once.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const int MaxAtOnce = 99;

    [View] private SceneObject InputNumParent = null!;
    [View] private InputField mInputField = null!;
    [View] private ButtonCtrl InputAddBtn = null!, InputReduceBtn = null!, InputMaxBtn = null!;
    [View] private Slider InputSlider = null!;

    /// <summary>How many of them the player can use up at once.</summary>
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
        InputMaxBtn.onClick = () => SetInputNum(MaxAmount);
        InputSlider.ValueChanged = value => SetInputNum(Math.Max(1, (int)value));
        mInputField.ValueChanged = _ => SetInputNum(Math.Clamp(GetInputNum(), 1, MaxAmount));
    }

    private void ShowAmount() => InputNumParent.SetActive(
        Kind == EquipType.eRewardBox && IsOwn && !IsMoveBetweenBoxes && MaxAmount > 1);
}
