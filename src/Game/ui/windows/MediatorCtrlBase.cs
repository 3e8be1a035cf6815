using Engine.Ui;
using Mvc.Interfaces;
using Qel.Util;

namespace Game.Ui;

/// <summary>
/// The conduct of a window, on its view: <see cref="OnInit"/> once, <see cref="OnOpen"/> and <see cref="OnClose"/> with each
/// opening, <see cref="OnLanguageChange"/> for everything that is written.
/// </summary>
public abstract partial class MediatorCtrlBase : Component
{
    private bool isAddButtonAni;

    /// <summary>Set between opening and closing.</summary>
    public bool bOpened { get; private set; }

    /// <summary>Set by windows that need to know which one they are.</summary>
    [ForScripts]
    public WindowID mWindowID { get; set; }

    /// <summary>Off: the view keeps the size that it was drawn in.</summary>
    protected bool bInitSize { get; set; } = true;

    /// <summary>
    /// Steps in time that end when the window closes. Those of a cell or a bar in it end <see cref="Sequence.With"/> that.
    /// </summary>
    protected SequencePool mSequencePool { get; } = new();

    /// <summary>Closes the window; the back key runs it.</summary>
    protected Action? ClosePanelAction { get; set; }

    public void Init()
    {
        OnInitBefore();
        if (bInitSize)
            OnSetSizeDelta(Transform as RectTransform);
        OnInit();
    }

    public void Open()
    {
        bOpened = true;
        OnOpen();
        // It may have closed itself at once.
        if (bOpened)
            AddEscapeAction(ClosePanelAction);
    }

    public void Close()
    {
        bOpened = false;
        RemoveEscapeAction(ClosePanelAction);
        OnClose();
        mSequencePool.Clear();
    }

    public void SetArgs(params object?[] args) => OnSetArgs(args);

    public virtual void OnHandleNotification(INotification notification)
    {
    }

    /// <summary>Writes all texts of the window.</summary>
    public abstract void OnLanguageChange();

    /// <summary>The engine finds the font of each letter itself; what is left to do is to make what can be pressed move.</summary>
    public virtual void OnFontChange() => AddButtonAni();

    /// <summary>Answers other screens; null when it has no answer.</summary>
    public virtual object? OnGetEvent(string eventName) => null;

    protected virtual void OnInitBefore()
    {
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnSetArgs(object?[] args)
    {
    }

    protected virtual void OnOpen()
    {
    }

    protected virtual void OnClose()
    {
    }

    /// <summary>Lets a node fill the screen.</summary>
    protected static void OnSetSizeDelta(RectTransform? rect)
    {
        if (rect.Exists())
            rect.Size = Singletons.Get<UiScreen>().Size;
    }

    /// <summary>Plain buttons and tabs of the view move when they are pressed, as those of the game do.</summary>
    protected void AddButtonAni()
    {
        if (isAddButtonAni)
            return;
        isAddButtonAni = true;
        UIAni.AddTo(SceneObject);
    }
}
