using System.Numerics;

namespace Screens.Shared;

/// <summary>A small sheet that names the rewards of one box or day. Its view has a hidden line to copy, whose nodes are found by their names.</summary>
public sealed class RewardTips
{
    private readonly SceneObject panel, parent, template;
    private readonly List<SceneObject> lines = [];

    public RewardTips(SceneObject panel, ButtonCtrl close, SceneObject parent, SceneObject template)
    {
        (this.panel, this.parent, this.template) = (panel, parent, template);
        close.onClick = Hide;
        template.SetActive(false);
        Hide();
    }

    public void Hide() => panel.SetActive(false);

    /// <param name="at">What it opens beside; null to open where it lies.</param>
    /// <param name="shift">How far from that, in the world.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> things, Transform? at = null, Vector2 shift = default)
    {
        panel.SetActive(true);
        if (at is not null)
            panel.Transform.Position = new(at.Position.X + shift.X, at.Position.Y + shift.Y, panel.Transform.Position.Z);
        while (lines.Count < things.Count)
            lines.Add(template.Copy(parent));
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].SetActive(i < things.Count);
            if (i < things.Count)
                Fill(lines[i], things[i]);
        }
    }

    private static void Fill(SceneObject line, LocalSave.RewardData thing)
    {
        line.FindDeep("Num")?.GetComponent<Label>()?.Text = Text("数量：%s1", thing.count);
        if (line.FindDeep("Icon") is not { } icon || line.FindDeep("bg")?.GetComponent<Image>() is not { } frame || !thing.Draw(frame, icon.GetComponent<Image>()!))
            return;
        line.FindDeep("Name")?.GetComponent<Label>()?.Text = thing.Name();
        icon.GetComponent<Button>()?.Click = () => thing.Tell();
        icon.GetComponent<ButtonCtrl>()?.onClick = () => thing.Tell();
    }
}
