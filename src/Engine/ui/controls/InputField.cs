using System.Numerics;
using Engine.Fonts;

namespace Engine.Ui;

/// <summary>A line of text that the player can write. It gets what is typed while it has the focus.</summary>
public sealed class InputField : Control, IPointerDown, IBeginDrag, IDrag, ILateUpdate
{
    private const float CaretWidth = 2.5f;

    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private readonly Input input = Singletons.Get<Input>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private readonly FontBook fonts = Singletons.Get<FontBook>();
    private readonly TextEditor editor = new();

    /// <summary>What an input method has composed so far, and where its own cursor stands. It is not yet a part of the text.</summary>
    private string composition = "";
    private int compositionCursor;
    private bool hadFocus;
    private Image? caret;
    private Image? selection;

    /// <summary>Keeps words that are too long for the field inside it, wherever they are scrolled to.</summary>
    private Mask? window;
    private Vector2 labelPosition;
    private float usualAlign;
    private float scrolledDistance;

    /// <summary>Shows the text; the node "Text" unless set.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while the field is empty; the node "Placeholder" unless set.</summary>
    public Label? Placeholder { get; set; }

    /// <summary>Whether only the length of the text is shown, as for a password.</summary>
    public bool IsSecret { get; set; }

    /// <summary>Called after each change by the player or by code.</summary>
    public Action<string>? ValueChanged { get; set; }

    /// <summary>Called when the player is done: by the enter key or by touching something else.</summary>
    public Action<string>? EditEnded { get; set; }

    /// <summary>Called after <see cref="EditEnded"/> when it was the enter key: what the button beside the field does.</summary>
    public Action? EnterPressed { get; set; }

    [ForScripts]
    public int Limit
    {
        get => editor.Limit;
        set => editor.Limit = value;
    }

    public string Text
    {
        get => editor.Text;
        set
        {
            if (value == editor.Text)
                return;
            editor.Set(value);
            Show();
            ValueChanged?.Invoke(editor.Text);
        }
    }

    public bool HasFocus => pointers.Focus == SceneObject;

    public void Focus() => pointers.Focus = SceneObject;

    public void OnPointerDown(PointerEvent e)
    {
        if (!IsUsable)
            return;
        Focus();
        editor.MoveCursor(TextIndexAt(e.Position));
        Show();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!HasFocus)
            e.PassOn();
    }

    public void OnDrag(PointerEvent e)
    {
        editor.MoveCursor(TextIndexAt(e.Position), extendsSelection: true);
        Show();
    }

    public void LateUpdate()
    {
        if (HasFocus)
        {
            hadFocus = true;
            var area = Rect.ScreenRect;
            input.TextField = new(screen.ToWindow(area.Min), screen.ToWindow(area.Max));
            foreach (var e in input.Events)
                HandleInput(e);
        }
        else if (hadFocus)
        {
            EndEditing();
        }

        // The cursor blinks; nothing else changes while nobody types.
        if (caret.Exists())
            caret.Enabled = HasFocus && GameTime.RealNow % 1 < 0.6;
    }

    protected override void Awake()
    {
        Placeholder ??= SceneObject.FindDeep("Placeholder")?.GetComponent<Label>();
        Label ??= SceneObject.FindDeep("Text")?.GetComponent<Label>();
        if (Label is null)
            return;
        Label.UsesMarkup = false;
        usualAlign = Label.Align.X;
        // Code may have written something before the field was first seen.
        if (editor.Text.Length == 0)
            editor.Set(Label.Text);
        selection = AddMark("Selection", new Color(0.26f, 0.74f, 0.92f, 0.4f));
        caret = AddMark("Cursor", Label.Color);
        caret.Enabled = false;
        window = Label.SceneObject.AddComponent<Mask>();
        labelPosition = Label.Rect.AnchoredPosition;
        Show();
    }

    protected override void OnDisable()
    {
        if (hadFocus)
            EndEditing();
    }

    private void EndEditing()
    {
        if (HasFocus)
            pointers.Focus = null;
        if (pointers.Focus is null)
            input.TextField = null;
        hadFocus = false;
        composition = "";
        editor.MoveCursor(editor.Cursor);
        Show();
        EditEnded?.Invoke(editor.Text);
    }

    private void HandleInput(in InputEvent e)
    {
        var textBefore = editor.Text;
        switch (e.Kind)
        {
            case InputKind.Text:
                composition = "";
                editor.Insert(KeepReadable(e.Text));
                break;
            case InputKind.Composition:
                composition = e.Text;
                compositionCursor = Math.Clamp(e.Cursor, 0, e.Text.Length);
                break;
            // While characters are composed, keys belong to the input method.
            case InputKind.KeyDown when composition.Length == 0:
                Press(e.Key, e.HasShift);
                break;
            default:
                return;
        }

        Show();
        if (editor.Text != textBefore)
            ValueChanged?.Invoke(editor.Text);
    }

    private void Press(Key key, bool hasShift)
    {
        switch (key)
        {
            case Key.Copy or Key.Cut when editor.SelectedText.Length > 0:
                input.WriteClipboard(editor.SelectedText);
                if (key == Key.Cut)
                    editor.Press(Key.Delete);
                break;
            case Key.Paste:
                editor.Insert(KeepReadable(input.ReadClipboard()));
                break;
            case Key.Enter:
                EndEditing();
                EnterPressed?.Invoke();
                break;
            default:
                editor.Press(key, hasShift);
                break;
        }
    }

    /// <summary>Leaves out what no font can show, such as emoji: nobody could read it.</summary>
    private string KeepReadable(string text) =>
        string.Concat(text.ReplaceLineEndings(" ").EnumerateRunes().Where(character => fonts.Find(character.Value).Font is not null));

    private void Show()
    {
        if (!Label.Exists())
            return;
        Label.Text = IsSecret ? new('•', editor.Text.Length) : editor.Text.Insert(editor.Cursor, composition);
        // What is too long for the field begins at its left edge, and is scrolled.
        Label.Align = Label.Align with { X = Label.PreferredWidth < Label.Rect.Size.X ? usualAlign : 0 };
        if (Placeholder.Exists())
            Placeholder.Enabled = Label.Text.Length == 0;
        if (!caret.Exists() || !selection.Exists() || !window.Exists())
            return;
        var (from, to) = editor.Selection;
        var left = Label.WidthBefore(from);
        var right = Label.WidthBefore(to);
        var cursorIndex = composition.Length > 0 ? editor.Cursor + compositionCursor : editor.Cursor;
        var cursor = Label.WidthBefore(cursorIndex);
        PlaceMark(selection, left, from == to ? 0 : right - left);
        PlaceMark(caret, cursor, CaretWidth);
        ScrollTo(cursor, window);
    }

    /// <summary>Moves the words only as far as the cursor needs it.</summary>
    private void ScrollTo(float cursor, Mask view)
    {
        var width = Label!.Rect.Size.X - CaretWidth;
        var farthest = MathF.Max(0, Label.WidthBefore(Label.Text.Length) - width);
        scrolledDistance = MathF.Min(farthest, Math.Clamp(scrolledDistance, cursor - width, cursor));
        Label.Rect.AnchoredPosition = labelPosition - new Vector2(scrolledDistance, 0);
        view.Padding = new(scrolledDistance, 0, -scrolledDistance, 0);
    }

    private int TextIndexAt(Vector2 position) => Label.Exists() ? Label.IndexAt(position) : 0;

    private void PlaceMark(Image mark, float left, float width)
    {
        mark.Rect.AnchoredPosition = new(left, 0);
        mark.Rect.SizeDelta = new(width, Label!.FontSize * 1.2f);
    }

    private Image AddMark(string name, Color color)
    {
        var rect = new RectTransform();
        var mark = new SceneObject(name, rect, Label!.SceneObject).AddComponent<Image>();
        rect.Pin(new(0, 0.5f));
        mark.Color = color;
        return mark;
    }
}
