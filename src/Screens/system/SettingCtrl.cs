namespace Screens.Systems;

/// <summary>One setting, with its name and a few choices. The player's choice takes effect at once and is saved.</summary>
public abstract partial class SettingCtrl(string title, params string[] choices) : Component
{
    [View] private Label Text_Name = null!;
    [View] private List<Toggle> Choices = [];
    [View] private List<Label> Texts = [];

    /// <summary>The index of the choice that the player has taken.</summary>
    protected abstract int Chosen { get; set; }

    /// <summary>Whether the setting makes a difference in this window. If not, it is hidden.</summary>
    protected virtual bool IsUseful => true;

    protected static SettingsStore Settings => Singletons.Get<SettingsStore>();

    public void UpdateLanguage()
    {
        SceneObject.SetActive(IsUseful);
        Text_Name.Text = Text(title);
        for (var i = 0; i < choices.Length; i++)
        {
            Texts[i].Text = Text(choices[i]);
            Choices[i].SetQuietly(i == Chosen);
        }
    }

    protected override void Awake()
    {
        foreach (var (i, toggle) in Choices.Index())
            toggle.ValueChanged = isOn =>
            {
                if (isOn && Chosen != i)
                    Chosen = i;
            };
    }
}

/// <summary>A setting that is on or off.</summary>
public abstract class SettingSwitch(string title) : SettingCtrl(title, "设置_开启", "设置_关闭")
{
    protected abstract bool IsOn { get; set; }

    protected override int Chosen { get => IsOn ? 0 : 1; set => IsOn = value == 0; }
}
