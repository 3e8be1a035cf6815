using Game.Battle;

namespace Game.Ui;

/// <summary>A badge, which tells the player that something waits behind a button. Its picture is loaded when it is first shown.</summary>
public sealed class RedNodeCtrl : Component
{
    private SceneObject? child;
    private RedNodeOneCtrl? redNode;
    private RedNodeType redType;
    private int count;
    private bool hasBegunLoading;

    /// <summary>Called when the badge appears or disappears.</summary>
    public Action? IsShowChanged { get; set; }

    public bool IsShown { get; private set; }

    /// <summary>How many things wait. The badge is shown from 1 on.</summary>
    public int Value
    {
        set
        {
            count = value;
            var isShown = value > 0;
            if (isShown)
                SceneObject.SetActive(true); // views hide badges until there is something
            Child?.SetActive(isShown);
            if (isShown && mRedCtrl is { } red)
                red.Value = value;
            if (isShown != IsShown)
                IsShowChanged?.Invoke();
            IsShown = isShown;
        }
    }

    /// <summary>The picture of the badge. The first use loads it.</summary>
    public RedNodeOneCtrl? mRedCtrl
    {
        get
        {
            if (hasBegunLoading || Child is null)
                return redNode;
            hasBegunLoading = true;
            Singletons.Get<Templates>().Load("UIPanel/ACommon/RedNodeOne", AddPicture);
            return redNode;
        }
    }

    private SceneObject? Child => child.Exists() ? child : child = SceneObject.Find("child");

    public void SetType(RedNodeType type)
    {
        redType = type;
        redNode?.SetType(type);
    }

    public void SetValue(bool show) => Value = show ? 1 : 0;

    /// <summary>Shows the badge with an exclamation mark, or hides it.</summary>
    public void ShowWarning(bool show)
    {
        SetType(RedNodeType.eWarning);
        SetValue(show);
    }

    [ForScripts]
    public void SetText(string value) => mRedCtrl?.SetText(value);

    /// <summary>Destroys the picture. It is not loaded again.</summary>
    [ForScripts]
    public void DestroyChild()
    {
        if (redNode.Exists())
            redNode.SceneObject.Destroy();
        redNode = null;
    }

    private void AddPicture(SceneObject picture)
    {
        if (!this.Exists() || Child is null)
        {
            picture.Destroy();
            return;
        }

        GameTools.SetParentNormal(picture.Transform, Child.Transform);
        redNode = picture.GetComponent<RedNodeOneCtrl>();
        redNode?.SetType(redType);
        if (redNode is not null && count > 0)
            redNode.Value = count;
    }
}
