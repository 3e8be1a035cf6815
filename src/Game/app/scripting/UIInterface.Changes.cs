using System.Numerics;
using Engine.Ui;
using Game.App;
using Lua;

namespace LuaInterfaces;

/// <summary>Lets scripts hear of what the player changes: a text, a slider, a switch, a list.</summary>
public static partial class UIInterface
{
    public static void InputField_OnValueChanged(InputField? field, ScriptFunction? func)
    {
        if (field.Exists())
            field.ValueChanged += _ => Hear(func, default, field);
    }

    public static void OnEndEdit(InputField? field, ScriptFunction? func)
    {
        // Fields tell each change; scripts may still ask for the last one.
    }

    public static void Slider_OnValueChanged(SceneObject? go, ScriptFunction? func)
    {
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
        slider.ValueChanged = value =>
        {
            Hear(func, sound_id, slider, value);
            if (sound_id is 0 or -1)
                Debug.LogWarning("Sound id is invalid!");
        };
    }

    public static void Dropdown_OnValueChanged(Dropdown? dropdown, ScriptFunction? func, int sound_id = 0)
    {
        if (dropdown.Exists())
            dropdown.ValueChanged += _ => Hear(func, sound_id, dropdown);
    }

    public static void Toggle_OnValueChanged(Toggle? toggle, ScriptFunction? func, int sound_id = 0)
    {
        if (toggle.Exists())
            toggle.ValueChanged = _ => Hear(func, sound_id, toggle);
    }

    /// <summary>The function gets how far the list is scrolled, from 0 to 1.</summary>
    public static void OnValueChanged(ScrollView? scroll, ScriptFunction? func)
    {
        if (scroll.Exists())
            scroll.ValueChanged += (Vector2 at) => func?.Tell(at);
    }

    /// <summary>Keeps a text short, however the player writes: emoji count with their whole tag.</summary>
    public static void UIInputLimit_SetLimit(InputField? field, int limit_num)
    {
        if (field.Exists())
            field.ValueChanged = text => field.Text = TextToKeyboard(GetUtf8ByAscii(KeyboardToText(text), limit_num));
    }

    private static void Hear(ScriptFunction? func, LuaValue sound, params ReadOnlySpan<object?> values)
    {
        func?.Tell(values);
        PlayClickSound(sound);
    }
}
