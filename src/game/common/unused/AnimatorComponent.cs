/*
 * Hands the time and the optional callback unchanged to `Extension.WaitTime`.
 */
namespace Zandor_Plenth.Component;

public partial class AnimatorComponent
{
    public IEnumerator WaitTimeEvent(float time, Action? callback) => Orvane.SceneFlow.Extension.WaitTime(time, callback);
}
