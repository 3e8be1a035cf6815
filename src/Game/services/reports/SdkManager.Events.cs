/*
 * Turns the arguments of each event into pairs of label and value and passes them to LogEvent,
 * which writes one line to the log while bLogEnable is on. The switch is kept in an EventLog that
 * Singletons supplies, so it governs the senders in every part of the class. Most labels come from
 * parameter names through nameof, so renaming such a parameter also changes the log.
 */
namespace Game.Services;

/// <summary>Events of the game for statistics, such as a revival or a purchase.</summary>
public static partial class SdkManager
{
    /// <summary>Whether events are written to the log.</summary>
    public static bool bLogEnable { get => Singletons.Get<EventLog>().IsOn; set => Singletons.Get<EventLog>().IsOn = value; }

    /// <summary>
    /// The id is logged as a value and not as the name: for "x" the line reads "event eventId=x".
    /// </summary>
    public static void send_event(string eventId) => LogEvent("event", ("eventId", eventId));

    public static void send_event_page_show(object page_name, object step) =>
        LogEvent("page_show", (nameof(page_name), page_name), (nameof(step), step));

    public static void send_event_revival(object result, int stage, int layer, int gems) =>
        LogEvent("revival", (nameof(result), result), (nameof(stage), stage), (nameof(layer), layer), (nameof(gems), gems));

    public static void send_event_equipment(object step, int equipment, int count, int target_level, object source, int coins) =>
        LogEvent("equipment", (nameof(step), step), (nameof(equipment), equipment),
            (nameof(count), count), (nameof(target_level), target_level),
            (nameof(source), source), (nameof(coins), coins));

    /// <param name="source">A <see cref="ShopOpenSource"/>.</param>
    public static void send_event_iap(object step, object source, object product, object result, object reason) =>
        LogEvent("iap", (nameof(step), step), (nameof(source), source),
            (nameof(product), product), (nameof(result), result), (nameof(reason), reason));

    public static void send_event_ad(object source, object step, int coins, int gems, object result, object reason) =>
        LogEvent("ad", (nameof(source), source), (nameof(step), step), (nameof(coins), coins),
            (nameof(gems), gems), (nameof(result), result), (nameof(reason), reason));

    public static void send_event_equip_combine(object step, int equipment, object result, object reason) =>
        LogEvent("equip_combine", (nameof(step), step), (nameof(equipment), equipment),
            (nameof(result), result), (nameof(reason), reason));

    public static void send_event_harvest(object step, object result, object reason, int coins, int gems) =>
        LogEvent("harvest", (nameof(step), step), (nameof(result), result),
            (nameof(reason), reason), (nameof(coins), coins), (nameof(gems), gems));

    /// <summary>
    /// The numbers are joined because an array would be logged as the name of its type: 101 and 102
    /// become "101_102". The join happens before LogEvent checks the switch, so a null array throws
    /// even when logging is off.
    /// </summary>
    public static void send_event_mysteries(object step, object shoptype, int index,
        int[] equipments, int coins, int gems, object result, object reason) =>
        LogEvent("mysteries", (nameof(step), step), (nameof(shoptype), shoptype), (nameof(index), index),
            (nameof(equipments), string.Join('_', equipments)), (nameof(coins), coins),
            (nameof(gems), gems), (nameof(result), result), (nameof(reason), reason));

    /// <summary>
    /// Without values the line is just the name and a space.
    /// </summary>
    public static void send_app_end() => LogEvent(app_end);

    private static void LogEvent(string name, params ReadOnlySpan<(string Label, object Value)> values)
    {
        // The span is copied to an array because Select needs something enumerable. A revival with
        // stage 3, layer 2 and 10 gems ends in "stage=3, layer=2, gems=10".
        if (bLogEnable)
            Debug.Log($"{name} {string.Join(", ", values.ToArray().Select(static value => $"{value.Label}={value.Value}"))}");
    }

    public static class GAEventType
    {
        public const string DEAD_LAYER = "dead_layer";
    }

    private sealed class EventLog
    {
        /// <summary>
        /// False in a new object, so no event is logged until bLogEnable is set.
        /// </summary>
        public bool IsOn { get; set; }
    }
}
