// Sentences as pupils write them, small slips included. Under each requirement: the run's verb, then a sentence that
// meets the requirement (+) or doesn't (-).

const SENTENCES = `
past
+ leave: There was a boy who left early.
+ go: Four of us went fishing last Saturday.
- leave: There are no seats left.
- leave: Is there any cake left?
- leave: Turn left at the bank.
+ wash: I washed it because I was happy.
+ eat: We ate dumplings at my grandma's house last night.
+ write: When I was seven, I wrote a letter to Father Christmas.
+ go: Did you go to the zoo last Sunday?
+ put: She put the keys on the table and left.
+ catch: The police caught the thief who was hiding in the shop.
+ sleep: i didn't sleep well yesterday
+ wash: I got up, had breakfast and washed my face.
+ wash: I was tired and washed my face with cold water.
- wash: I wash my hands before dinner.
+ eat: The cake was eaten by my little brother.
- swim: We are swimming in the pool now.
- clean: My classmates have cleaned the windows.
- buy: My dad will buy a new car.
- wash: I have cleaned my room and washed the dishes.

prog
- swim: My favourite sport is swimming.
+ read: My sister is reading a funny story in her room.
+ run: Look! The dogs are running after the ball.
+ cook: What's your mum cooking?
+ watch: I'm not watching TV, I'm doing my homework.
+ draw: Are they drawing a panda?
+ sing: Listen, Lucy's singing an English song.
+ dance: They are singing and dancing on the stage.
+ sit: There is a bird sitting on the roof.
+ make: Mum is in the kitchen making a cake.
- read: I was reading when you called me.
- run: He runs in the park every morning.
- dance: I like dancing very much.
- make: She has been making cakes all day.
- sleep: The baby is cute and sleeps a lot.
- go: I'm going to play football.

perf
+ put: She's put it already.
+ come: My uncle's come back from London.
+ see: I have never seen snow in my life.
+ finish: Have you finished your homework yet?
+ eat: He's eaten the whole cake!
+ visit: My parents have been to Beijing, but they haven't visited the Great Wall.
+ clean: The classroom has just been cleaned.
+ write: Tom's already written three pages.
+ wash: I have cleaned my room and washed the dishes.
+ eat: How many different kinds of cakes have you eaten?
- put: She has to put it in the box.
- see: I saw a rainbow after the rain.
- buy: We had bought the tickets before we met.
- make: The table is made of wood.
- wash: He washes his face.

pastprog
+ cook: Mum was cooking when I got home.
+ study: We were studying in the library at nine o'clock last night.
+ sleep: Was the cat sleeping on my bed?
+ drive: He wasn't driving fast at that time.
+ ride: While I was slowly riding my bike, it began to rain.
- cook: Mum is cooking fish soup.
- study: I studied English yesterday evening.
- sleep: They have been sleeping for ten hours.
- dance: She was tired but she danced with us.
- swim: It was fun and I enjoyed swimming.

pastperf
- leave: We had no time left.
+ leave: The train had left when we got to the station.
+ finish: I had already finished my homework before dinner.
+ see: He said he had never seen such a big fish.
+ eat: They weren't hungry because they'd eaten some bread.
+ build: By 2010 the workers had built two bridges.
- leave: The train has left.
- finish: I had a lot of work, but I finished it.
- see: We saw a film last week.
- go: I had to go home early.
- eat: Have you eaten breakfast?

future
+ visit: We will visit our grandparents next weekend.
+ buy: My mother is going to buy me a new schoolbag.
+ go: We'll go camping if the weather is fine.
+ help: Don't worry, I'll help you.
+ fly: Will people fly to the moon one day?
+ build: A new school will be built here next year.
+ make: Are you going to make a card for her?
+ help: Mum'll help you.
+ leave: We are leaving tomorrow.
- visit: I visited my uncle last summer.
- buy: My mother is going to the market and buys fish.
- go: They go to school by bike.
- help: I am helping my father.
- know: I know the future is bright.

cont
+ sleep: How long have you been sleeping?
+ study: I have been studying English for six years.
+ run: She's been running for an hour.
+ write: He had been writing the book for years before it came out.
+ read: They've been quietly reading since lunch.
- sleep: The baby has slept for two hours.
- study: I am studying English.
- run: He was running in the rain.
- write: This letter has been written in English.
- go: I have been to Shanghai and I love going there.

modal
+ swim: Can you swim?
+ help: Can you help me?
+ finish: You must finish your homework first.
+ eat: We shouldn't eat too much ice cream.
+ leave: May I leave the classroom now?
+ wash: The dishes must be washed before Mum comes back.
+ speak: My little sister could already speak when she was one.
+ forget: She could've forgotten it.
- swim: I swim every summer.
- help: My brother helps me with my maths.
- finish: They finished the game at five.
- eat: He is eating noodles.
- wash: I want to wash my shoes.

passive
+ make: It's made of wood.
+ eat: The cake was eaten by my little brother.
+ clean: Our classroom is cleaned every day.
+ build: When was the bridge built?
+ write: The book has been written in many languages.
+ teach: We are taught by a young man.
+ grow: Rice can be grown in the south.
+ catch: He got caught in the rain.
- eat: He's eaten the cake.
- clean: She's cleaned her room.
- build: They are building a bridge.
- write: He was happy when he wrote to me.
- make: My grandma made this scarf.

neg
+ eat: He doesn't eat meat.
+ drink: Nobody in my family drinks coffee.
+ see: I have never seen the sea.
+ go: Don't go near the river!
+ wear: My brother never wears a hat in winter.
+ find: We could not find the way out.
+ buy: She bought nothing in the shop.
+ visit: Few tourists visit this village.
+ take: I dont take it.
- eat: He eats meat every day.
- drink: I drink milk in the morning.
- see: We can see the stars tonight.
- go: They went home late.
- know: Everybody knows the answer.

s3
+ teach: I think she teaches very well.
+ run: My dog runs faster than me.
+ study: Lily always studies in her bedroom.
+ fly: Every year the bird flies to the south.
+ watch: My grandpa watches the news at seven.
+ wash: You know he never washes the dishes.
+ run: The girl with two dogs runs very fast.
+ sing: The boy sitting next to you sings well.
- teach: My parents teach maths.
- run: I run every day.
- drink: I want two cold drinks.
- fly: They flies kites on Sunday.
- watch: He watched the football match.

pl
+ buy: My family buys apples.
+ wash: I wash my clothes on Sundays.
+ see: The children saw some monkeys in the zoo.
+ write: He writes plays for young people.
+ catch: Grandpa caught three fish.
+ clean: We clean our teeth twice a day.
+ buy: She bought two CDs.
- buy: My mum buys bread.
- wash: She always washes her face.
- see: He sees the bus.
- write: Lucy enjoys music and writes a song.
- make: This makes me happy.

obj
+ eat: My rabbit eats carrots.
+ buy: Which book did you buy yesterday?
- eat: I think that we eat every day.
+ draw: I drew a tiger with my left hand.
+ help: The old man asked us to help him.
+ throw: Don't throw away your old books.
+ put: Put on your coat, it is cold.
+ ride: My sister often rides her bike to school.
+ visit: We will visit Beijing next month.
+ make: I will make a Christmas card.
+ cook: My dad cooked a wonderful breakfast.
+ eat: I eat an apple every day.
+ read: He read the book last night.
+ drink: My dad drinks two cups of tea every morning.
+ study: Lily studies English two hours a day.
+ think: I think so.
- eat: We eat at school.
- draw: My sister draws in the evening.
- help: He always helps.
- swim: I swim in the lake with my cousin.
- sit: We sat under a big tree.
- sleep: The baby is sleeping.
- study: I studied the whole day.
- study: He studied the last two days.
- eat: We eat three times a day.
- eat: That girl eats every morning.
+ eat: That is what I eat every morning.
+ eat: That cake we eat every Sunday.

time
+ run: I will run after school.
- run: My dog ran after the ball.
+ finish: By the end of the day we finished.
+ build: It was built in the 1980s.
+ write: I have written two pages so far.
+ come: My father comes home at six.
+ sleep: I go to bed and sleep at 9:30.
+ study: She has studied here since 2020.
+ fly: The birds fly away in autumn.
+ help: I often help my mother.
+ drink: Before I go to bed I drink some milk.
+ write: He wrote to me two weeks ago.
+ meet: We first met on May 1st.
+ study: Lucy studies from seven to nine.
+ wash: First, wash your hands.
+ know: I have known him all my life.
+ swim: I have swum here since I was a child.
+ finish: I've just finished my homework.
+ meet: I met an old friend on my way home.
+ build: It was built in 1889.
+ meet: We will meet on the 5th.
- clean: They clean the rooms on the 5th floor.
+ buy: I had bought the ticket the day before.
+ find: In the end, we found the dog.
+ see: I have seen it before.
+ eat: I eat it everyday.
- come: Come here, please.
- sleep: The cat sleeps under the bed.
- study: I study hard because I want to be a doctor.
- make: Mum made me a birthday cake.
- write: She writes beautiful stories.

place
+ take: Dad will take us to the aquarium this Saturday.
+ swim: My sister has swum in that lake twice.
+ buy: My mum bought it online.
+ sit: She sits next to me.
+ watch: My parents are watching TV in the living room.
+ meet: I met a new friend at the party.
+ go: My father goes to work by car.
+ put: Put your bag here.
+ ride: Can I ride my bike on the busy street?
+ meet: We met her outside the cinema.
+ grow: My grandparents grow vegetables behind their old house.
+ sit: The girl who sits next to me is from Shanghai.
+ run: The children ran down the hill.
- watch: We watch films in the evening.
- go: I go by bus.
- give: I gave the book to Tom.
- speak: She speaks English very well.
- ride: I ride my bike on Saturdays.
- take: Don't take it, it's mine.
- take: He took off his shoes.

cause
+ wash: I washed it because I was happy.
+ sleep: I couldn't sleep because of the noise.
+ go: We didn't go out since it was raining.
+ see: As it was dark, I saw nothing.
+ leave: They left early as they were tired.
+ finish: Thanks to your help, I finished it on time.
+ buy: Why did I buy it? Because it is cheap.
+ buy: The reason why I bought it is that it was cheap.
- run: I run as fast as my brother.
- sleep: I have slept since ten o'clock.
- go: We went to the park for a picnic.
- see: She works as a doctor and sees many people.
- study: I have studied English since I was five.

num
+ eat: I ate three eggs this morning.
+ run: I ran 3 km.
+ read: This is the first English book I have ever read.
+ buy: Mum bought half a watermelon.
+ build: The house was built in 1998.
- eat: No one ate the soup.
- run: Someone is running after us.
- read: I have read many books.
- buy: We bought a lot of fruit.
- drink: At first I didn't drink it.

cmp
+ run: I run faster than Tom.
+ draw: My sister draws much more beautifully than me.
+ eat: He eats less meat than his father.
+ sleep: I slept better last night than the night before.
+ think: I think maths is more difficult than English.
+ build: They built a bigger house than ours.
- run: I run as fast as Tom.
- draw: She draws beautifully.
- eat: I eat rice rather than noodles.
- sleep: My brother sleeps longer.
- think: I think English is the easiest.

sup
+ run: Jack runs the fastest in our class.
+ see: This is the most beautiful lake I have ever seen.
+ make: My grandma makes the best dumplings in the world.
+ choose: I chose the second biggest one.
+ drive: My uncle drives the most carefully of all.
- run: Jack runs faster than me.
- see: I saw a fox in the forest.
- make: Most people make mistakes.
- choose: He chose a very big one.
- visit: We visited the guest who was ill.

excl
+ make: What a big cake you made!
+ dance: How beautifully she dances!
+ run: Wow, how fast he runs！
+ draw: What lovely pictures the children drew!
+ fly: Oh, how high the kite is flying!
- make: What did you make?
- dance: She dances beautifully!
- run: How fast does he run?
- draw: What a nice picture you drew.
- fly: What are you flying!

poss
+ find: I found Tom's bag under the desk.
+ wash: Dad washes his boss's car.
+ visit: We visited my uncle's farm in July.
+ clean: The students cleaned the teachers' office.
+ read: Today's newspaper was read by everyone.
+ ride: This bike is my sister's, but I ride it.
+ find: I can't find my brother's running shoes.
- find: Let's find it together.
- wash: She's washed her hair.
- visit: It's fun to visit the museum.
- clean: Mum's cleaning the kitchen.
- read: Tom's a boy who reads a lot.
- meet: We met her at the station.

refl
+ teach: My grandpa taught himself to swim.
+ make: I made this card by myself.
+ help: Help yourselves to some fish.
+ wash: The cat is washing itself.
- teach: He taught me to swim.
- make: I made my own bed.
- help: We help each other.
- wash: She washed it.

indef
+ see: I saw nobody in the classroom.
+ give: Can you give me something to drink?
+ know: Everyone knows my dog.
+ buy: She bought some apples but I didn't buy any.
+ think: Both of them think it is easy.
+ choose: No one chose the green one.
- see: I saw a cat.
- give: She gave me her pen.
- know: I know the answer.
- buy: I like it very much, so I bought it.
- think: We think about the exam.

art
+ eat: I eat an apple every day.
+ fly: The plane is flying over the sea.
+ find: We found a wallet.
+ teach: My mother is a teacher and she teaches English.
- eat: I eat apples.
- fly: Birds fly.
- find: She found her key.
- teach: Mr Li teaches us English.

prep
+ go: I go to school with my friends.
+ sit: My grandma likes to sit by the window.
+ draw: He drew a horse on the wall.
+ swim: My sister swims like a fish.
+ bring: Thank you for bringing my umbrella.
+ go: My father goes to work at seven.
+ run: She ran up the hill.
- go: I want to go home.
- sit: Please sit down.
- draw: She draws well.
- swim: My brother likes to swim.
- bring: Tom brought his dog.

adv
+ buy: My mother usually buys fish here.
+ sing: Lily sings well.
+ run: He ran to the bus stop.
+ study: I must study hard.
+ ride: I ride my bike when it is sunny.
+ drink: I only drink water.
+ find: Luckily, Dad found my phone.
- buy: My family buys apples.
- sing: We sing English songs.
- run: My lovely dog is running.
- study: Emily studies maths.
- ride: I can ride a horse.

manner
+ drive: My dad drives carefully.
+ go: I go to school by bus.
+ run: The rabbit ran fast.
+ clean: They cleaned the room with a wet towel.
+ speak: She spoke to me in a soft voice.
+ go: We went there on foot.
+ dance: The girls danced happily together.
+ make: How did you make this cake?
+ leave: The students left the room one by one.
- drive: My dad usually drives.
- go: My family goes to the beach.
- run: I run every day.
- clean: I clean my room on Sundays.
- speak: He really speaks English.
- watch: We watched an early film.
- sing: My sisters like the song, they sing it every day.

degree
+ swim: She swims very fast.
+ read: I like the book so much that I read it twice.
+ eat: I was too full to eat the cake.
+ know: We don't know him well enough.
+ sing: Your sister sings a little better than mine.
+ think: I think it's a bit cold today.
- swim: I can swim too.
- eat: It was late, so we ate at home.
- know: I know a pretty girl.
- sing: She sings in the classroom.
- drink: Don't drink too.

possess
+ wash: I wash my hands.
+ see: We saw her brother at the station.
+ take: This umbrella isn't mine, so I won't take it.
+ wear: The girl is wearing her new dress.
+ forget: Tom forgot his homework again.
- wash: I wash the cups.
- see: We saw her at the station.
- take: She took it home.
- wear: He's wearing a red hat.
- forget: I will never forget her.
- help: I helped her wash the dishes.

conj
+ sing: I sing and she dances.
+ go: It was raining, so we didn't go out.
+ buy: I wanted to buy it but it was too expensive.
+ drink: Do you drink tea or coffee?
+ run: Run, or you will be late.
- sing: But I sing.
- go: He was so tired that he didn't go out.
- buy: She hasn't bought it yet.
- drink: I drink tea because I like it.
- run: He ran home when it rained.

ifcl
+ cook: If Mum's friends come, Dad must cook.
+ go: I will go if it rains.
+ eat: If you eat too much, you will get fat.
+ see: You can see the sea if you stand on the chair.
+ catch: What will you do if you catch a cold?
+ finish: If I finish early I can play.
+ give: Please give it to her if she comes.
+ sleep: If possible, I sleep until ten.
- go: I wonder if he will go.
- eat: She eats as if she were very hungry.
- see: I want to see if you are right.
- catch: When you catch a cold, drink hot water.
- finish: He asked me if I had finished.

result
+ run: He ran so fast that he won the first prize.
+ eat: It was such a nice cake that we ate it all.
+ leave: I got up late. As a result, the bus left without me.
+ go: It rained, so we didn't go out.
+ carry: The box was too heavy to carry.
+ study: She studied hard and therefore passed the exam.
- run: He runs so fast.
- eat: I ate it because I was hungry.
- leave: We left the party early.
- go: I think that we should go.
- carry: My bag is so heavy.
`

interface PupilSentence {
  key: string
  verb: string
  text: string
  isMet: boolean
}

const parsePupilSentences = (rows: string): PupilSentence[] =>
  rows
    .trim()
    .split('\n\n')
    .flatMap((block) => {
      const [key = '', ...lines] = block.split('\n')
      return lines.map((line) => {
        const [, sign, verb = '', text = ''] = /^([+-]) (\w+): (.+)$/.exec(line) ?? []
        if (!sign) throw new Error(`Not a sentence: ${line}`)
        return { key, verb, text, isMet: sign === '+' }
      })
    })

export const PUPIL_SENTENCES = parsePupilSentences(SENTENCES)
