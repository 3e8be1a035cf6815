namespace Engine.Ui;

/// <summary>A tab or a tick that is on or off. In a group one is on and the others are off.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private readonly List<Action<bool>> looks = [];
    private bool isOn;

    public Toggle() => IsSwitch = true;

    /// <summary>Called each time when it goes on or off, by the player or by code.</summary>
    public Action<bool>? ValueChanged { get; set; }

    /// <summary>Called when the player presses it while it is on and has to stay on.</summary>
    public Action? PressedAgain { get; set; }

    /// <summary>What shows only while it is on; the node "Checkmark" unless set.</summary>
    public Graphic? Checkmark { get; set; }

    public ToggleGroup? Group { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value || MustStayOn)
                return;
            SetQuietly(value);
            Group?.OnSwitched(this);
            ValueChanged?.Invoke(value);
        }
    }

    protected override bool HasWork => true;

    /// <summary>Of a group one always stays on.</summary>
    private bool MustStayOn => isOn && Group?.SelectedToggle == this;

    /// <summary>Goes on or off without telling anyone.</summary>
    public void SetQuietly(bool value)
    {
        isOn = value;
        ShowLook();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsUsable)
            return;
        Press(() =>
        {
            if (MustStayOn)
                PressedAgain?.Invoke();
            else
                IsOn = !IsOn;
        });
    }

    /// <summary>Adds something that looks different while it is on.</summary>
    internal void AddLook(Action<bool> show)
    {
        looks.Add(show);
        show(isOn);
    }

    protected override void Awake()
    {
        Group ??= Transform.Parent?.SceneObject.GetComponentInParent<ToggleGroup>();
        Group?.Add(this);
        Checkmark ??= SceneObject.FindDeep("Checkmark")?.GetComponent<Graphic>();
        ShowLook();
    }

    protected override void OnDestroy() => Group?.Remove(this);

    private void ShowLook()
    {
        if (Checkmark.Exists())
            Checkmark.Enabled = isOn;
        foreach (var look in looks)
            look(isOn);
    }
}

/// <summary>Toggles of which only one is on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];

    /// <summary>The toggle that is on; null when none is.</summary>
    public Toggle? SelectedToggle => toggles.Find(static t => t.IsOn);

    internal void Add(Toggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Switches the others off when one goes on.</summary>
    internal void OnSwitched(Toggle changed)
    {
        Add(changed);
        if (!changed.IsOn)
            return;
        for (var i = 0; i < toggles.Count; i++)
            if (toggles[i] is { IsOn: true } other && other != changed)
            {
                other.SetQuietly(false);
                other.ValueChanged?.Invoke(false);
            }
    }
}
