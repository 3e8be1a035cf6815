namespace Engine.Ui;

/// <summary>Finds the words of the texts that views name by id, in the player's language.</summary>
public sealed class ViewTexts
{
    private readonly List<FixedText> shownTexts = [];

    /// <summary>Finds the words of an id. The game sets it.</summary>
    public Func<string, string> Find
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = static id => id;

    /// <summary>Shows all fixed texts anew, in another language.</summary>
    public void Refresh()
    {
        foreach (var text in shownTexts)
            text.Show();
    }

    internal void Add(FixedText text) => shownTexts.Add(text);

    internal void Remove(FixedText text) => shownTexts.Remove(text);
}

/// <summary>Keeps a label at the text of an id, in the player's language.</summary>
public sealed class FixedText : Component
{
    private readonly ViewTexts texts = Singletons.Get<ViewTexts>();

    public string Id { get; set; } = "";

    internal void Show()
    {
        if (SceneObject.GetComponent<Label>() is { } label)
            label.Text = texts.Find(Id);
    }

    protected override void OnEnable()
    {
        texts.Add(this);
        Show();
    }

    protected override void OnDisable() => texts.Remove(this);
}
