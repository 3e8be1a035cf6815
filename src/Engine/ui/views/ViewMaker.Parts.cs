/*
 * Turns the attributes of one view node into components on its scene object: pictures, labels,
 * layout groups, masks, motions and scroll views. FillNode calls these steps in a fixed order. The
 * graphic comes first, because the toggle looks fetch the Image or Label that it left. Groups are
 * added before the children are made, and scrolling is set up after them, because it searches for
 * its content below the node. A missing picture, frame or motion is noted in Faults, and the
 * making goes on.
 */
using System.Numerics;

namespace Engine.Ui;

internal sealed partial class ViewMaker
{
    private void AddGraphic(ViewNode node, SceneObject sceneObject)
    {
        if (node.Tag == "text")
            AddLabel(node, sceneObject);
        else if (node.Tag is "box" or "image")
            AddImage(node, sceneObject);
        if (node.Has("blocks"))
        {
            // A node such as a row has no graphic of its own, so it gets an invisible one to carry
            // the setting.
            var cover = sceneObject.GetComponent<Graphic>() ?? AddUnseen(sceneObject);
            // Set after AddImage, so the attribute overrules what the theme says about the skin.
            // Any value other than "yes" turns blocking off.
            cover.BlocksTouches = node.Get("blocks") == "yes";
        }
    }

    /// <summary>Adds a picture that only takes touches.</summary>
    private static Image AddUnseen(SceneObject sceneObject)
    {
        var image = sceneObject.AddComponent<Image>();
        image.IsEmpty = true;
        image.Color = Color.White.WithAlpha(0);
        return image;
    }

    private void AddImage(ViewNode node, SceneObject sceneObject)
    {
        var image = sceneObject.AddComponent<Image>();
        // A box reads only "skin"; an image reads "sprite" unless it has a skin as well.
        image.Sprite = FindSprite(node, node.Tag == "box" || node.Has("skin") ? "skin" : "sprite");
        // A picture that is chosen by code has nothing to show yet.
        image.IsEmpty = image.Sprite is null && !node.Has("color");
        image.Fit = node.Get("fit") switch
        {
            "cover" => ImageFit.Cover,
            "stretch" => ImageFit.Stretch,
            "tile" => ImageFit.Tile,
            "slice" => ImageFit.Slice,
            _ => ImageFit.Whole,
        };
        image.PaintMode = node.Has("gray") ? PaintMode.Gray : PaintMode.Normal;
        // Frames of panels keep touches from what lies behind them.
        image.BlocksTouches = node.Has("skin") && files.Theme.PartOf(node.Get("skin"), "blocks").Length > 0;
        if (node.Has("color"))
            image.Color = files.Theme.ColorOf(node.Get("color"));
        // The first colour is the dark one and the last the other: "red blue" gives red and blue,
        // while "red" alone gives red twice. Without the attribute, Split returns one empty text,
        // which the pattern rejects.
        if (node.Get("tint").Split(' ') is [{ Length: > 0 } dark, ..] tints)
            image.Tint = (files.Theme.ColorOf(dark), files.Theme.ColorOf(tints[^1]));
    }

    private void AddLabel(ViewNode node, SceneObject sceneObject)
    {
        var label = sceneObject.AddComponent<Label>();
        label.Apply(files.Theme.Style(node, node.Get("style", "body")));
        // Here 0 is the top and 1 the bottom, the reverse of the anchors in ViewPlace.
        label.Align = label.Align with { Y = node.Get("vertical") switch { "top" => 0, "bottom" => 1, _ => 0.5f } };
        // A text without an id keeps its label empty outside of samples, since its words are then
        // left to code.
        if (node.Has("textid"))
            sceneObject.AddComponent<FixedText>().Id = node.Get("textid");
        else if (usesSamples)
            label.Text = Singletons.Get<ViewTexts>().Find(node.Get("text")).Replace("\\n", "\n");
    }

    /// <summary>What an attribute names: a frame of the theme or a picture.</summary>
    private Sprite? FindSprite(ViewNode node, string key)
    {
        var name = node.Get(key);
        // An attribute that is absent or empty is no fault; only a name that leads nowhere is.
        if (name.Length == 0)
            return null;
        // The prefix also covers "skin-on", so both looks of a toggle come from the theme's
        // frames.
        if ((key.StartsWith("skin") ? sprites.Find("theme", name) : sprites.Find(name)) is { } sprite)
            return sprite;
        Faults.Add(new(node.File, node.Line, $"There is no picture or frame '{name}'"));
        return null;
    }

    /// <summary>Gives a node another picture or another style while its toggle is on.</summary>
    private void AddToggleLooks(ViewNode node, SceneObject sceneObject, Toggle toggle)
    {
        if (node.Has("skin-on") || node.Has("sprite-on"))
        {
            var image = sceneObject.GetComponent<Image>()!;
            // Kept now, before any look is applied, so that switching off can bring the first
            // picture back.
            var off = image.Sprite;
            var on = FindSprite(node, node.Has("skin-on") ? "skin-on" : "sprite-on");
            toggle.AddLook(isOn => image.Sprite = isOn ? on : off);
        }

        if (node.Has("style-on"))
        {
            var label = sceneObject.GetComponent<Label>()!;
            // Must use the same fallback as AddLabel, or switching off would give another style
            // than the label began with.
            var off = files.Theme.Style(node, node.Get("style", "body"));
            var on = files.Theme.Style(node, node.Get("style-on"));
            toggle.AddLook(isOn => label.Apply(isOn ? on : off));
        }
    }

    private void AddGroups(ViewNode node, SceneObject sceneObject)
    {
        LayoutGroup? group = node.Tag switch
        {
            "row" => sceneObject.AddComponent<RowLayout>(),
            "column" => sceneObject.AddComponent<ColumnLayout>(),
            "grid" => sceneObject.AddComponent<GridLayout>(),
            _ => null,
        };
        if (group is not null)
        {
            group.Spacing = node.Pair("gap");
            group.Align = node.Get("align") switch { "start" => LayoutAlign.Start, "end" => LayoutAlign.End, _ => LayoutAlign.Center };
            var (left, top, right, bottom) = node.Sides("inset");
            group.Padding = new(left, top, right, bottom);
        }

        if (group is GridLayout grid)
        {
            grid.Columns = (int)node.Number("columns", 1);
            // The cell size comes from "cell", else from the "size" of the first child, else it is
            // 100 by 100. A single number makes a square: "80" gives 80 by 80.
            grid.CellSize = node.Pair("cell", node.Children.Count > 0 ? node.Children[0].Pair("size", new(100)) : new(100));
        }

        if (node.Has("animation"))
            AddMotion(node, sceneObject);
        if (node.Has("alpha"))
            sceneObject.AddComponent<CanvasGroup>().Alpha = node.Number("alpha");
        if (node.Has("clip") || node.Tag is "scroll" or "list")
        {
            // Gives a margin only for exactly four numbers; a plain clip="yes", or a scroll
            // without the attribute, masks at the node's own edges.
            var (left, top, right, bottom) = node.Sides("clip");
            sceneObject.AddComponent<Mask>().Padding = new(left, top, right, bottom);
        }
    }

    private void AddMotion(ViewNode node, SceneObject sceneObject)
    {
        var motion = files.Theme.Motion(node.Get("animation"));
        var player = sceneObject.AddComponent<MotionPlayer>();
        // A motion that repeats begins by itself; others are started by code.
        if (motion is { Loops: true })
            player.Auto = motion.Name;
        else if (motion is null)
            Faults.Add(new(node.File, node.Line, $"There is no motion '{node.Get("animation")}' in the theme"));
    }

    /// <summary>Tells the group around a node what it cannot see from the node's size.</summary>
    private static void AddLayoutItem(ViewNode node, SceneObject sceneObject)
    {
        var size = ((RectTransform)sceneObject.Transform).SizeDelta;
        // Both lengths must be above 0: a node of 200 by 0 still gets a LayoutItem.
        var hasSize = size.X > 0 && size.Y > 0;
        var hasWishes = node.Has("flex") || node.Has("free") || node.Has("at");
        if (hasSize && !hasWishes)
            return;
        var item = sceneObject.AddComponent<LayoutItem>();
        item.Size = size;
        item.Flex = node.Number("flex");
        item.Free = node.Has("free");
        item.Shift = node.Pair("at");
    }

    /// <summary>Makes a node as large as what it holds, within limits.</summary>
    private static void AddFit<T>(ViewNode node, SceneObject sceneObject, string key) where T : FitLayout, new()
    {
        var fit = sceneObject.AddComponent<T>();
        // Anything but exactly three numbers leaves the component's own values, as for a text that
        // AddChild fits without a "hug" attribute.
        if (node.Numbers(key) is [var padding, var minLength, var maxLength])
        {
            fit.Padding = padding;
            fit.MinLength = minLength;
            fit.MaxLength = maxLength;
        }
    }

    private static void AddScroll(ViewNode node, SceneObject sceneObject)
    {
        var view = sceneObject.GetComponent<ScrollView>() ?? sceneObject.AddComponent<ScrollView>();
        if (FindContent(sceneObject) is not { Transform: RectTransform rect } content)
            return;
        view.Content = rect;
        view.Viewport = rect.Parent as RectTransform;
        var direction = node.Get("direction");
        // Without a direction, a row scrolls sideways and other content up and down. "both" is not
        // sideways here, so the next two lines turn on both axes.
        var isSideways = direction.Length > 0 ? direction == "x" : content.GetComponent<RowLayout>() is not null;
        view.Horizontal = isSideways || direction == "both";
        view.Vertical = !isSideways;
        // Content with fixed anchors keeps the size that the view gave it.
        var isStretched = rect.AnchorMin != rect.AnchorMax;
        if (isStretched && content.GetComponent<LayoutGroup>() is { } group)
            MakeGrow(rect, group, isSideways);
    }

    /// <summary>The node called Content, or else the first one inside.</summary>
    private static SceneObject? FindContent(SceneObject scroll)
    {
        if (scroll.FindDeep("Content") is { } content)
            return content;
        return scroll.Transform.ChildCount > 0 ? scroll.Transform.GetChild(0).SceneObject : null;
    }

    /// <summary>Makes the content of a scroll view as long as its children need. Its beginning stays where it is.</summary>
    private static void MakeGrow(RectTransform rect, LayoutGroup group, bool isSideways)
    {
        // Both offsets are read before they are overwritten below. With a pad of 10,20,30,40 on
        // all sides they are (10, 40) and (-30, -20), which become a padding of 10, 20, 30, 40.
        var min = rect.OffsetMin;
        var max = rect.OffsetMax;
        var fillsHeight = rect.AnchorMin.Y < rect.AnchorMax.Y;
        // The room around the content becomes a part of it, so that it scrolls too.
        group.Padding += new Vector4(min.X, -max.Y, -max.X, fillsHeight ? min.Y : 0);
        group.Grows = true;
        // Growth runs away from the pivot, so it lies at the left edge or at the top.
        rect.Pivot = isSideways ? new(0, 0.5f) : new(0.5f, 1);
        // Content docked at the top keeps its lower edge: 100 high with a top pad of 20, it
        // becomes 120 high, of which 20 are padding.
        rect.OffsetMin = new(0, fillsHeight ? 0 : min.Y);
        rect.OffsetMax = Vector2.Zero;
    }
}
