using Game.Battle;

namespace Game.Ui;

/// <summary>Tells the player that something waits behind a button. Its picture is loaded when it first shows.</summary>
public sealed class RedNodeCtrl : Component
{
    private SceneObject? child;
    private RedNodeOneCtrl? redctrl;
    private RedNodeType redType;
    private int count;
    private bool isLoad;

    /// <summary>Called when the badge appears or disappears.</summary>
    public Action? IsShowChanged { get; set; }

    public bool IsShown { get; private set; }

    /// <summary>How many things wait; it shows from 1 on.</summary>
    public int Value
    {
        set
        {
            count = value;
            var nowShow = value > 0;
            if (nowShow)
                SceneObject.SetActive(true); // views hide badges until there is something
            Child?.SetActive(nowShow);
            if (nowShow && mRedCtrl is { } red)
                red.Value = value;
            if (nowShow != IsShown)
                IsShowChanged?.Invoke();
            IsShown = nowShow;
        }
    }

    /// <summary>The picture; asking for it loads it.</summary>
    public RedNodeOneCtrl? mRedCtrl
    {
        get
        {
            if (isLoad || Child is null)
                return redctrl;
            isLoad = true;
            Singletons.Get<Templates>().Load("UIPanel/ACommon/RedNodeOne", Take);
            return redctrl;
        }
    }

    private SceneObject? Child => child.Exists() ? child : child = SceneObject.Find("child");

    public void SetType(RedNodeType type)
    {
        redType = type;
        redctrl?.SetType(type);
    }

    public void SetValue(bool show) => Value = show ? 1 : 0;

    /// <summary>Shows an exclamation mark, or nothing.</summary>
    public void Warn(bool show)
    {
        SetType(RedNodeType.eWarning);
        SetValue(show);
    }

    [ForScripts]
    public void SetText(string value) => mRedCtrl?.SetText(value);

    /// <summary>Ends the picture for good.</summary>
    [ForScripts]
    public void DestroyChild()
    {
        if (redctrl.Exists())
            redctrl.SceneObject.Destroy();
        redctrl = null;
    }

    private void Take(SceneObject made)
    {
        if (!this.Exists() || Child is null)
        {
            made.Destroy();
            return;
        }

        GameTools.SetParentNormal(made.Transform, Child.Transform);
        redctrl = made.GetComponent<RedNodeOneCtrl>();
        redctrl?.SetType(redType);
        if (redctrl is not null && count > 0)
            redctrl.Value = count;
    }
}
