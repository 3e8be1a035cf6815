using Screens.Equipment;

namespace Screens.Tribe;

/// <summary>A line about a building. Its button does nothing yet.</summary>
public sealed partial class TribeContentCtrl : Component
{
    private const int MinTotal = 50, MaxTotal = 100;

    [View] private Label Text_Info = null!;
    [View] private ButtonCtrl Button_Click = null!;

    private int type;

    [ForScripts]
    public void Init(int id, bool isUsable)
    {
        type = id;
        Button_Click.SceneObject.SetActive(isUsable);
        Button_Click.onClick = OnUseTribe;
    }

    [ForScripts]
    public void OnLanguageChange() =>
        Text_Info.Text = AttributeTexts.Labelled(Text($"Tribe_{type}"), $"{GameRandom.Range(0, MinTotal)}/{GameRandom.Range(MinTotal, MaxTotal)}");

    private void OnUseTribe()
    {
    }
}
