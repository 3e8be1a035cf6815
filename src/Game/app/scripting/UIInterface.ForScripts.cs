/*
 * Gives scripts a flat set of static helpers for the user interface: geometry, scrolling, layout,
 * parenting, visibility and input handlers. Most accept missing nodes and then do nothing or
 * return a default, and overloads for components pass through Of to those for scene objects.
 * Handlers take different routes: controls such as sliders hold a delegate that is either replaced
 * or added to, while pointer events become entries in trigger lists, through AddFunc, AddOnce or
 * Replace. Whether a second registration replaces the first therefore depends on the method
 * called.
 */
using System.Numerics;
using Com.Base;
using Com.Main;
using Engine.Ui;
using Game.App;
using Lua;

namespace LuaInterfaces;

public static partial class UIInterface
{
    public static bool IsMouseInTransform(Component? component) => IsMouseInTransform(Of(component));

    /// <summary>
    /// A node whose transform is not a RectTransform has no area, so the answer for it is false.
    /// </summary>
    public static bool IsMouseInTransform(SceneObject? go) =>
        GetRectTransform(go) is { } rect && rect.Contains(Singletons.Get<Pointers>().Position);

    /// <summary>All screens lie in one space: which canvas and which view of it is meant makes no difference.</summary>
    public static bool RectContainsScreenPoint(Vector2 point, Canvas? canvas, RectTransform? rect, BaseCamera? camera) =>
        rect.Exists() && rect.Contains(point);

    /// <summary>
    /// The canvas and the camera are not used. A missing rect gives the zero vector.
    /// </summary>
    public static Vector3 GetSpacePos(RectTransform? rect, Canvas? canvas, BaseCamera? camera) => rect.Exists() ? rect.Position : default;

    /// <summary>
    /// Scales the local area and moves it to the node's position: position (100, 50), Min (-20,
    /// -10), size 40 by 20 and scale 2 give x 60, y 30, width 80 and height 40. Rotation is left
    /// out; GetWorldCorner includes it.
    /// </summary>
    public static Rect GetSpaceRect(Canvas? canvas, RectTransform? rect, BaseCamera? camera)
    {
        if (!rect.Exists())
            return default;
        var position = rect.Position;
        var area = rect.Rect;
        var scale = rect.WorldScale;
        return new(position.X + area.Min.X * scale.X, position.Y + area.Min.Y * scale.Y, area.Width * scale.X, area.Height * scale.Y);
    }

    /// <summary>Puts the four corners into a list.</summary>
    public static void GetSpaceCorners(RectTransform? rect, Canvas? canvas, LuaTable corners, BaseCamera? camera)
    {
        // Lua indices 1 to 4 take the corners 0 to 3 of GetWorldCorner. A missing rect still fills
        // the table, with four zero vectors.
        for (var i = 0; i < 4; i++)
            corners[i + 1] = Game.App.ScriptValues.FromVector(GetWorldCorner(rect, i));
    }

    /// <summary>Where a node, or a thing of the battle, shows on the screen.</summary>
    public static Vector3 GetPosition(SceneObject? go)
    {
        if (!go.Exists())
            return default;
        var position = go.Transform.Position;
        // Interface nodes already have screen positions and only lose their depth. Other things go
        // through the camera, and without a camera manager the result is zero.
        if (go.Transform is RectTransform)
            return new(position.X, position.Y, 0);
        return new(AppFacade.getInstance().CameraMgr?.WorldToUIPoint(position) ?? default, 0);
    }

    public static Vector3 GetPosition(Component? component) => GetPosition(Of(component));

    /// <summary>The corners from the lower left one on, clockwise; any other number gives the node's own place.</summary>
    public static Vector3 GetWorldCorner(RectTransform? rect, int index)
    {
        if (!rect.Exists())
            return default;
        var min = rect.Rect.Min;
        var max = rect.Rect.Max;
        // For Min (-50, -20) and Max (50, 20), index 1 is (-50, 20) and index 3 is (50, -20).
        // These are local points; the world matrix then applies the node's scale, rotation and
        // place.
        Vector2? corner = index switch { 0 => min, 1 => new(min.X, max.Y), 2 => max, 3 => new(max.X, min.Y), _ => null };
        return corner is { } inside ? Vector3.Transform(new Vector3(inside, 0), rect.WorldMatrix) : rect.Position;
    }

    /// <summary>Moves a list without a push.</summary>
    public static void ScrollRect_SetPosition(ScrollView? scroll, float x, float y)
    {
        if (!scroll.Exists() || !scroll.Content.Exists())
            return;
        // Stops the running movement first, so that it does not carry the content away from the
        // place set next.
        scroll.StopMovement();
        scroll.Content.AnchoredPosition = new(x, y);
    }

    public static void ScrollRect_SetToEnd(ScrollView? scroll)
    {
        // Keeps the horizontal place. Content of 900 in a view of 300 goes to 600; content of 200
        // would give -100 and stays at 0 instead.
        if (scroll.Exists() && scroll.Content.Exists())
            ScrollRect_SetPosition(scroll, scroll.Content.AnchoredPosition.X, Math.Max(0, Beyond(scroll, scroll.Content)));
    }

    public static bool ScrollRect_IsNearEnd(ScrollView? scroll)
    {
        if (!scroll.Exists() || !scroll.Content.Exists())
            return false;
        var beyond = Beyond(scroll, scroll.Content);
        // Content that fits the view counts as being at its end. Otherwise a tolerance of 0.1
        // absorbs rounding: with 600 beyond the view, 599.95 is near the end and 599.8 is not.
        return beyond <= 0 || scroll.Content.AnchoredPosition.Y >= beyond - 0.1f;
    }

    /// <summary>How much of a list lies below its upper edge.</summary>
    public static float GetScrollEdgeLength(ScrollView? scroll) =>
        scroll.Exists() && scroll.Content.Exists() ? Math.Max(scroll.Content.Size.Y, 0) - scroll.Content.AnchoredPosition.Y : 0;

    public static void InputField_OnValueChanged(InputField? field, ScriptFunction? func)
    {
        // Adds to the handlers already there, so calling this twice makes both functions run. The
        // function gets the field, not the text, and has to read the text itself.
        if (field.Exists())
            field.ValueChanged += _ => Hear(func, default, field);
    }

    public static void OnEndEdit(InputField? field, ScriptFunction? func)
    {
        // Fields tell each change; scripts may still ask for the last one.
    }

    public static void Slider_OnValueChanged(SceneObject? go, ScriptFunction? func)
    {
        // Replaces the slider's handler, and the function gets only the value. The overloads that
        // take a Slider pass the slider first and then the value.
        if (go?.GetComponent<Slider>() is { } slider && func is not null)
            slider.ValueChanged = value => Hear(func, default, value);
    }

    public static void Slider_OnValueChanged(Slider? slider, ScriptFunction? func)
    {
        if (slider.Exists())
            slider.ValueChanged = value => Hear(func, default, slider, value);
    }

    public static void Slider_OnValueChanged(Slider? slider, ScriptFunction? func, int sound_id)
    {
        if (!slider.Exists())
            return;
        // The sound id goes to PlayClickSound, which plays nothing, so its one effect here is the
        // warning. That is logged at each change, after the function has run, and not at
        // registration.
        slider.ValueChanged = value =>
        {
            Hear(func, sound_id, slider, value);
            if (sound_id is 0 or -1)
                Debug.LogWarning("Sound id is invalid!");
        };
    }

    public static void Dropdown_OnValueChanged(Dropdown? dropdown, ScriptFunction? func, int sound_id = 0)
    {
        // Adds a handler, while the toggle method below replaces the one that is there.
        if (dropdown.Exists())
            dropdown.ValueChanged += _ => Hear(func, sound_id, dropdown);
    }

    public static void Toggle_OnValueChanged(Toggle? toggle, ScriptFunction? func, int sound_id = 0)
    {
        if (toggle.Exists() && func is not null)
            toggle.ValueChanged = _ => Hear(func, sound_id, toggle);
    }

    /// <summary>The function gets how far the list is scrolled, from 0 to 1.</summary>
    public static void OnValueChanged(ScrollView? scroll, ScriptFunction? func)
    {
        if (scroll.Exists())
            scroll.ValueChanged += (Vector2 at) => func?.CallWith(at);
    }

    /// <summary>Keeps a text short, however the player writes: emoji count with their whole tag.</summary>
    public static void UIInputLimit_SetLimit(InputField? field, int limit_num)
    {
        // Assigns the handler instead of adding it, so functions that InputField_OnValueChanged
        // added earlier are dropped. Set the limit first and register them afterwards. The text is
        // cut in its tag form, so that a tag counts as a whole, and then turned back for the
        // field.
        if (field.Exists())
            field.ValueChanged = text => field.Text = TextToKeyboard(GetUtf8ByAscii(KeyboardToText(text), limit_num));
    }

    /// <summary>The number of characters.</summary>
    public static int GetUtf8Len(string text) => text.EnumerateRunes().Count();

    /// <summary>Emoji as they are shown: "&lt;x=5&gt;".</summary>
    public static string KeyboardToText(string text) => EmojiKey().Replace(text, static key => $"<x={int.Parse(key.Groups[1].ValueSpan)}>");

    public static void SetVerticalLayoutGroup(ColumnLayout? group, int top, int bottom, int left, int right)
    {
        // The padding takes its sides in another order than the parameters: top 1, bottom 2, left
        // 3 and right 4 are passed on as 3, 1, 4, 2.
        if (group.Exists())
            group.Padding = new(left, top, right, bottom);
    }

    public static void Transform_Normalize(Transform? transform)
    {
        if (transform.Exists())
        {
            transform.LocalPosition = Vector3.Zero;
            transform.LocalRotation = Quaternion.Identity;
            transform.LocalScale = Vector3.One;
        }
    }

    /// <summary>
    /// Updates the layout of the whole screen at once, so that sizes read afterwards are current.
    /// The two rebuild methods below end here too and ignore which node they were given.
    /// </summary>
    public static void ForceUpdateCanvases() => Singletons.Get<UiScreen>().UpdateLayout();

    public static void ForceRebuildLayoutImmediate(Component? component) => ForceUpdateCanvases();

    public static void ForceRebuildLayoutImmediate(RectTransform? rect) => ForceUpdateCanvases();

    /// <summary>
    /// Gives null for a transform of another kind, so callers can test for null instead of checking
    /// the type.
    /// </summary>
    public static RectTransform? GetRectTransform(Transform? transform) => transform.Exists() ? transform as RectTransform : null;

    public static RectTransform? GetRectTransform(SceneObject? go) => go.Exists() ? go.Transform as RectTransform : null;

    public static void SetActive(Component? component, bool active) => SetActive(Of(component), active);

    public static void SetActive(SceneObject? go, bool active)
    {
        if (go.Exists())
            go.SetActive(active);
    }

    /// <summary>
    /// Switches only the component; SetActive switches the node it sits on.
    /// </summary>
    public static void SetEnable(Component? component, bool enable)
    {
        if (component.Exists())
            component.Enabled = enable;
    }

    public static bool IsActive(Component? component) => IsActive(Of(component));

    public static bool IsActive(SceneObject? go) => go.Exists() && go.ActiveSelf;

    public static void ChangeActive(Component? component) => ChangeActive(Of(component));

    /// <summary>
    /// For a missing node the pattern gives false, and SetActive then does nothing.
    /// </summary>
    public static void ChangeActive(SceneObject? go) => SetActive(go, go is { ActiveSelf: false });

    public static void SetRectTransform(SceneObject? go, Vector2 size)
    {
        if (GetRectTransform(go) is { } rect)
            rect.SizeDelta = size;
    }

    /// <summary>
    /// Sets the position relative to the parent, and only for nodes with a RectTransform; others
    /// stay where they are.
    /// </summary>
    public static void SetRectPosition(SceneObject? go, Vector3 position)
    {
        if (GetRectTransform(go) is { } rect)
            rect.LocalPosition = position;
    }

    /// <summary>Hangs a node elsewhere, at the top without a parent. It stays where it is on the screen.</summary>
    public static void SetParent(Transform? transform, Transform? parent)
    {
        if (transform.Exists())
            transform.SetParent(parent);
    }

    public static void SetParent(Transform? transform, Transform? parent, bool is_normalize)
    {
        // Unlike the overload above, a missing parent does not move the node to the top. A node
        // that already hangs there is left alone entirely, so it is not normalized either.
        if (!transform.Exists() || !parent.Exists() || transform.Parent == parent)
            return;
        transform.SetParent(parent);
        if (is_normalize)
            Transform_Normalize(transform);
    }

    public static void SetParentAndPos(Transform? transform, Transform? parent, Vector3 position, Vector3 rotation, Vector3 scale)
    {
        if (!transform.Exists() || !parent.Exists() || transform.Parent == parent)
            return;
        // The parent has to be set first: the local values count from it, and SetParent changes
        // them to keep the node in place on the screen. If the node already has this parent,
        // position, rotation and scale are not applied.
        transform.SetParent(parent);
        transform.LocalPosition = position;
        transform.LocalEulerAngles = rotation;
        transform.LocalScale = scale;
    }

    public static void SetSpriteRenderer(Transform? transform, int sortingOrder)
    {
        // Pictures are drawn in the order of their canvas; none stands in the room by itself.
    }

    public static void SetSpriteRenderer(SceneObject? go, int sortingOrder) => SetSpriteRenderer(go?.Transform, sortingOrder);

    /// <summary>
    /// Does nothing when the node is missing or has no slider.
    /// </summary>
    public static void SetSliderValue(SceneObject? go, float value) => go?.GetComponent<Slider>()?.Value = value;

    public static void SetCanvasOrderLayer(Canvas? canvas, int order)
    {
        if (canvas.Exists())
            canvas.SortingOrder = order;
    }

    public static int GetCanvasOrderLayer(Canvas? canvas) => canvas.Exists() ? canvas.SortingOrder : 0;

    public static void FixTextShader(object? text)
    {
        // Letters and pictures need no repair here, nor do the three below.
    }

    public static void FixFontAsset(object? font)
    {
    }

    public static void FixSpriteAsset(object? sprites)
    {
    }

    public static void FixMaterialAsset(object? material)
    {
    }

    public static void AddClick(Button? button, ScriptFunction? func, LuaValue args)
    {
        if (!button.Exists() || func is null)
            return;
        // Replaces the button's earlier click function. The script's function gets only the
        // button; args goes to the sound call and does not reach it.
        button.Click = () =>
        {
            func.CallWith(button);
            PlayClickSound(args);
        };
    }

    public static void AddClick(Image? image, ScriptFunction? func, LuaValue args)
    {
        // The click is registered on the image's node, so it shares the one place for a click
        // function with other calls of AddFunc for that node.
        if (image.Exists())
            AddClick(image.SceneObject, func, args);
        else
            Debug.LogWarning("Click Image is null!");
    }

    public static void AddClick(SceneObject? go, ScriptFunction? func, LuaValue args) =>
        AddFunc(go, EventTriggerType.PointerClick, func, args);

    public static void AddPressDown(SceneObject? go, ScriptFunction? func, LuaValue args) =>
        AddFunc(go, EventTriggerType.PointerDown, func, args);

    public static void AddPressUp(SceneObject? go, ScriptFunction? func, LuaValue args) =>
        AddFunc(go, EventTriggerType.PointerUp, func, args);

    public static void AddPointerExit(SceneObject? go, ScriptFunction? func, LuaValue args) =>
        AddFunc(go, EventTriggerType.PointerExit, func, args);

    /// <summary>
    /// Registers the same kind of event as AddPointerExit, so the two replace each other on a node.
    /// </summary>
    public static void AddExit(SceneObject? go, ScriptFunction? func, LuaValue args) => AddPointerExit(go, func, args);

    public static void AddDrag(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.Drag, func, args);

    public static void AddDragEnd(SceneObject? go, ScriptFunction? func, LuaValue args) =>
        AddFunc(go, EventTriggerType.EndDrag, func, args);

    /// <summary>One function for each node and kind: the last one counts.</summary>
    public static void AddFunc(SceneObject? go, EventTriggerType type, ScriptFunction? func, LuaValue args)
    {
        // A null function is ignored and leaves the earlier one in place; use RemoveFunc to take
        // it away.
        if (go.Exists() && func is not null)
            EventTriggerListener.AddEventHandle(go, type, func, args);
    }

    public static void RemoveClick(SceneObject? go) => RemoveFunc(go, EventTriggerType.PointerClick);

    public static void RemoveFunc(SceneObject? go, EventTriggerType type)
    {
        if (go.Exists())
            EventTriggerListener.RemoveHandle(go, type);
    }

    public static void AddClick(EventTrigger? trigger, ScriptFunction? func) => Replace(trigger, EventTriggerType.PointerClick, func);

    public static void AddPressDown(EventTrigger? trigger, ScriptFunction? func) => Replace(trigger, EventTriggerType.PointerDown, func);

    public static void AddPressUp(EventTrigger? trigger, ScriptFunction? func) => Replace(trigger, EventTriggerType.PointerUp, func);

    /// <summary>
    /// Empties the whole list, whatever kind of event or way of registration its entries have.
    /// </summary>
    public static void ClearTrigger(EventTrigger? trigger) => trigger?.triggers.Clear();

    /// <summary>One more function; those that are there stay.</summary>
    public static void AddOwnClick(SceneObject? go, ScriptFunction? func, LuaValue args)
    {
        // The function gets the node and args, not the event. Each call adds one more entry, so
        // registering twice runs it twice per click.
        if (go.Exists() && func is not null)
            EventTriggerListener.GetClickEventTrigger(go).triggers.Add(new(EventTriggerType.PointerClick, _ => func.CallWith(go, args)));
    }

    /// <summary>Runs at the next click only.</summary>
    public static void AddClick(SceneObject? go, Action? callback) => AddOnce(go, EventTriggerType.PointerClick, callback);

    /// <summary>Runs at the next press only.</summary>
    public static void AddDown(SceneObject? go, Action? callback) => AddOnce(go, EventTriggerType.PointerDown, callback);

    /// <summary>
    /// Kept as the common end of the handlers above. It does nothing, so sound arguments have no
    /// audible effect.
    /// </summary>
    public static void PlayClickSound(LuaValue args)
    {
        // Buttons sound by themselves.
    }

    /// <summary>How much longer the content is than the view.</summary>
    private static float Beyond(ScrollView scroll, RectTransform content) => content.Size.Y - ((RectTransform)scroll.Transform).Size.Y;

    private static void Hear(ScriptFunction? func, LuaValue sound, params ReadOnlySpan<object?> values)
    {
        // A null function is skipped at the time of the event, so registering null still puts a
        // handler in place.
        func?.CallWith(values);
        PlayClickSound(sound);
    }

    /// <summary>
    /// Turns a missing component into a null node, so that the overloads for scene objects make the
    /// one check for both.
    /// </summary>
    private static SceneObject? Of(Component? component) => component.Exists() ? component.SceneObject : null;

    private static void AddOnce(SceneObject? go, EventTriggerType type, Action? callback)
    {
        if (!go.Exists() || callback is null)
            return;
        // Presses use this list as well as clicks; the type stored in each entry tells them apart.
        var triggers = EventTriggerListener.GetClickEventTrigger(go).triggers;
        // Declared before it is built because the entry's own function has to name it for removal.
        // The null is gone before the entry is in the list and can run.
        EventEntry once = null!;
        once = new(type, _ =>
        {
            // Removed before the callback runs, so the entry is gone even if the callback throws,
            // and a callback that registers itself again adds a fresh entry that stays.
            triggers.Remove(once);
            callback();
        });
        triggers.Add(once);
    }

    private static void Replace(EventTrigger? trigger, EventTriggerType type, ScriptFunction? func)
    {
        if (!trigger.Exists() || func is null)
            return;
        // Entries of this kind are taken out before the new one is added, while other kinds stay.
        // The function gets the event itself, not the node. With a null function the method
        // returns earlier, and the old entries remain.
        EventTriggerListener.RemoveHandle(trigger.triggers, type);
        trigger.triggers.Add(new(type, e => func.CallWith(e)));
    }
}
