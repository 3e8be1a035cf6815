using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>Helpers for windows. A part that is missing in a view is passed over.</summary>
public abstract partial class MediatorCtrlBase
{
    private readonly List<Action> escapeActions = [];
    private readonly Dictionary<string, Action> escapeActionsByName = [];

    /// <summary>Fills the screen with the window. On devices whose camera reaches into the screen, the window begins below it.</summary>
    protected void SinkBelowNotch()
    {
        var rect = (RectTransform)Transform;
        OnSetSizeDelta(rect);
        rect.AnchoredPosition = default;
        rect.OffsetMax -= new System.Numerics.Vector2(0, WindowUI.NotchHeight);
    }

    /// <summary>Makes the back key press a button, as long as the button can be used.</summary>
    protected void PressOnBackKey(ButtonCtrl button) => ClosePanelAction = () =>
    {
        if (button.IsUsable)
            button.onClick?.Invoke();
    };

    /// <summary>Adds an action for the back key, which runs before all older ones of this window.</summary>
    protected void AddEscapeAction(Action? action)
    {
        if (action is null)
            return;
        escapeActions.Add(action);
        BackKey.Instance.Add(action, Canvas.TopOrderOf(SceneObject), SceneObject);
    }

    protected void AddEscapeAction(string name, Action? action)
    {
        if (action is null)
            return;
        if (escapeActionsByName.TryAdd(name, action))
            BackKey.Instance.Add(action, Canvas.TopOrderOf(SceneObject), SceneObject);
        else
            Debug.LogWarning("重复的Key,返回监听添加失败");
    }

    protected void RemoveEscapeAction(Action? action)
    {
        if (action is null)
            return;
        escapeActions.Remove(action);
        BackKey.Instance.Remove(action);
    }

    protected void RemoveEscapeAction(string name)
    {
        if (escapeActionsByName.Remove(name, out var action))
            BackKey.Instance.Remove(action);
    }

    protected void RemoveAllEscapeAction()
    {
        foreach (var action in escapeActions.Concat(escapeActionsByName.Values))
            BackKey.Instance.Remove(action);
        escapeActions.Clear();
        escapeActionsByName.Clear();
    }

    /// <summary>
    /// Draws a window, or a part of it, in an order of its own. Nothing changes if its parent is drawn as high or higher.
    /// </summary>
    protected internal static void SetLayer(SceneObject panel, int layer)
    {
        var canvas = panel.GetOrAddComponent<Canvas>();
        canvas.SortingOrder = layer;
        canvas.OverridesSorting = layer > panel.Transform.Parent?.SceneObject.GetComponentInParent<Canvas>()?.Order;
    }

    /// <summary>Lets a text shrink until it fits, in languages whose letters stay readable then.</summary>
    protected static void ResizeTextForBestFit(Label? text, int min, int max)
    {
        if (!text.Exists())
            return;
        if (LanguageManager.Instance.BestFitByLanaguage)
        {
            text.FontSize = max;
            text.MinFontSize = min;
        }
        else
            text.MinFontSize = text.FontSize;
    }

    protected static void ButtonAddClick(Button? button, Action? action)
    {
        if (button.Exists() && action is not null)
            button.Click += action;
    }

    protected static void ButtonAddClick(ButtonCtrl? button, Action? action)
    {
        if (button.Exists() && action is not null)
            button.onClick = action;
    }

    protected static void ToggleAddOnValueChange(Toggle? toggle, Action<bool>? action)
    {
        if (toggle.Exists() && action is not null)
            toggle.ValueChanged += action;
    }

    protected static void ButtonInteractable(Button? button, bool isInteractable)
    {
        if (!button.Exists())
            return;
        button.Interactable = isInteractable;
        if (button.SceneObject.GetComponent<Image>() is { } image)
            image.PaintMode = isInteractable ? PaintMode.Normal : PaintMode.Gray;
    }

    protected static void UpdateRedNode(RedNodeCtrl? redNode, bool value, RedNodeType type)
    {
        if (!redNode.Exists())
            return;
        redNode.SetType(type);
        redNode.SetValue(value);
    }
}
