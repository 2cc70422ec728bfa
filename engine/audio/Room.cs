namespace Moonforge.Engine.Audio;

/// <summary>The walls around a sound: many echoes that die away, different on the left and on the right.</summary>
internal static class Room
{
    private const float Return = 0.8f;
    private const float Softness = 0.35f;

    // Lengths without common factors keep the echoes from falling together.
    private static readonly int[] s_echoes = [1687, 1759, 1931, 2053];
    private static readonly int[] s_spreads = [241, 601];
    private const int RightIsLonger = 29;
    private const int LongestEcho = 3 * AudioMixer.SampleRate;

    public static void Add(Span<float> left, Span<float> right, float amount, bool isLoop)
    {
        Add(left, amount, isLoop, 0);
        Add(right, amount, isLoop, RightIsLonger);
    }

    private static void Add(Span<float> samples, float amount, bool isLoop, int longer)
    {
        var echoes = Array.ConvertAll(s_echoes, length => new Delay(length + longer));
        var spreads = Array.ConvertAll(s_spreads, length => new Delay(length + longer));
        // What comes round again enters a room that still sounds from the end.
        if (isLoop)
        {
            foreach (var sample in samples[^Math.Min(samples.Length, LongestEcho)..])
                Next(sample, echoes, spreads);
        }
        for (var i = 0; i < samples.Length; i++)
            samples[i] += Next(samples[i], echoes, spreads) * amount;
    }

    private static float Next(float sample, Delay[] echoes, Delay[] spreads)
    {
        var sum = 0f;
        foreach (var echo in echoes)
            sum += echo.Echo(sample);
        sum /= echoes.Length;
        foreach (var spread in spreads)
            sum = spread.Spread(sum);
        return sum;
    }

    private sealed class Delay(int length)
    {
        private readonly float[] _line = new float[length];
        private int _at;
        private float _soft;

        public float Echo(float sample)
        {
            var past = _line[_at];
            _soft = past + (_soft - past) * Softness;
            Push(sample + _soft * Return);
            return past;
        }

        public float Spread(float sample)
        {
            var past = _line[_at];
            var pushed = sample + past * 0.5f;
            Push(pushed);
            return past - pushed * 0.5f;
        }

        private void Push(float sample)
        {
            _line[_at] = sample;
            _at = _at + 1 == _line.Length ? 0 : _at + 1;
        }
    }
}
