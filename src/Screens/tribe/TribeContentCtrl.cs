namespace Screens.Tribe;

/// <summary>A line about a building. What its button is for no building has settled yet.</summary>
public sealed partial class TribeContentCtrl : Component
{
    private const int HalfWay = 50, Whole = 100;

    [View] private Label Text_Info = null!;
    [View] private ButtonCtrl Button_Click = null!;

    private int type;

    [ForScripts]
    public void Init(int id, bool showUse)
    {
        type = id;
        Button_Click.SceneObject.SetActive(showUse);
        Button_Click.onClick = OnUseTribe;
    }

    [ForScripts]
    public void OnLanguageChange() =>
        Text_Info.Text = $"{Text($"Tribe_{type}")}:{GameRandom.Range(0, HalfWay)}/{GameRandom.Range(HalfWay, Whole)}";

    private void OnUseTribe()
    {
    }
}
