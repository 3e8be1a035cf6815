using Engine.Ui;

namespace Game.Ui;

/// <summary>Calls back when the player touches a link in a text.</summary>
public sealed class TestClickRichText : Component, IPointerClick
{
    private Action<string, string>? onClickLink;

    /// <param name="callback">Called with the id and the words of the link.</param>
    public void SetClickFunc(Action<string, string>? callback) => onClickLink = callback;

    public void OnPointerClick(PointerEvent e)
    {
        if (SceneObject.GetComponent<Label>()?.LinkAt(e.Position) is { } link)
            onClickLink?.Invoke(link.Id, link.Text);
    }
}

/// <summary>Marks a text for tests.</summary>
public sealed class Test_TextCtrl : Component;

/// <summary>Marks a list for tests.</summary>
public sealed class Test_GridInfinity : Component;
